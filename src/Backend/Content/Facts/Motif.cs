namespace Hollyrest.Backend.Content;

/// Patterns on an item.
[Flags]
public enum Motif : long
{
    Stripes = 1,
    Diamonds = 2,
    Stars = 4,
    Chequers = 8,
    Mosaic = 16,
    Rings = 32,
}
