namespace Hollyrest.Backend.Content;

/// Numbered from 1000 on, like the other words by which things are found.
[Flags]
public enum Climate : long
{
    Arid = 1,
    Tropical = 2,
    Temperate = 4,

    /// Things that no weather harms.
    Any = 0,
}
