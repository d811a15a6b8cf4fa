namespace Hollyrest.Backend.Content;

/// Further properties by which players can filter items.
[Flags]
public enum Trait : long
{
    Fragrant = 1,
    LovedByBees = 2,
    Edible = 4,
    Evergreen = 8,
    FieryAutumn = 16,
    NeedsLittleWater = 32,
    LikesShade = 64,
    GoodInVases = 128,
    GlowsAtNight = 256,
    SoundsNice = 512,
    Moves = 1024,
    Cosy = 2048,
}
