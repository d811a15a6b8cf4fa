namespace Hollyrest.Backend.Content;

/// Climate of a garden, and of the items that suit it. The game numbers the values from 1000 on, like other filters.
[Flags]
public enum Climate : long
{
    Arid = 1,
    Tropical = 2,
    Temperate = 4,

    /// Items that suit every climate.
    Any = 0,
}
