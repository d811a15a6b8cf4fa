namespace Hollyrest;

/// How a slot takes an item: once, many times over an area, as another material for what is there, or in several slots together.
public enum SpawnerType { SingleLocation, Area, MaterialReplacement, Group }
