namespace Hollyrest;

/// Number of trees that a player has planted in a region. The id is the value of OneTreePlantedLocation.
public sealed record OneTreePlantedLocationData(int Id, string Name, int Count);
