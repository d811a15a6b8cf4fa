namespace Hollyrest.Backend.Content;

/// Styles of garden that an item suits.
[Flags]
public enum GardenStyle : long
{
    Cottage = 1,
    Formal = 2,
    Woodland = 4,
    Japanese = 8,
    Mediterranean = 16,
    Moorish = 32,
    Desert = 64,
    Jungle = 128,
    Modern = 256,
    Rustic = 512,
}
