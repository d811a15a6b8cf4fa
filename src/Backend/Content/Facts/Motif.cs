namespace Hollyrest.Backend.Content;

/// What is drawn, woven or laid on a thing.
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
