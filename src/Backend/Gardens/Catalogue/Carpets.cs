namespace Hollyrest.Backend.Gardens;

/// Catalogue of ground cover. Areas hold many copies of a plant, so each one has few triangles.
static class Carpets
{
    public static readonly Model[] All =
    [
        new("moss", Spot.Cover, new Carpet { Leaves = "#4F8A34 #A6CC52", Leaf = 0.05f }),
        new("creeping thyme", Spot.Cover, new Carpet
        {
            Leaves = "#5C8050 #9DBB7C", Count = 46, Blossom = new Star { Count = 4, Petals = "#B04E9C #F0A6DC", Size = 0.026f },
        }),
        new("moss phlox", Spot.Cover, ("pink", Phlox("#D8467E #FFB0CC")), ("blue", Phlox("#6F78D0 #C6CEFF"))),
        new("white clover", Spot.Cover, new Carpet { Leaves = "#3F8A3A #8ACB55", Leaf = 0.06f, Count = 12,
            Blossom = new Globe { Petals = "#D2D8B4 #FFFFFF", Count = 9, Floret = 0.5f, Lobes = 3, Size = 0.03f } }),
        new("ice plant", Spot.Cover, ("pink", IcePlant("#C8247A #FF8CC0")), ("yellow", IcePlant("#E0A01E #FFE868"))),
        new("golden stonecrop", Spot.Cover, new Carpet
        {
            Leaves = "#7E9A3A #CBDD6E", Leaf = 0.035f, Count = 70, Blossom = new Star { Petals = "#E8B41E #FFF07A", Size = 0.024f },
        }),
        new("blue fescue", Spot.Cover, new Grass { Height = 0.22f, Count = 60, Blades = "#4E8496 #B4D8DA", Bend = 1, Width = 0.01f, Spread = 0.05f }),
        new("black mondo grass", Spot.Cover, new Grass { Height = 0.2f, Count = 50, Blades = "#231F2E #5A4F66", Bend = 1.6f, Width = 0.014f, Spread = 0.06f }),
    ];

    static Carpet IcePlant(ColorRamp petals) => new()
    {
        Leaves = "#4E8A6E #A4CC9A", Leaf = 0.05f, Count = 22,
        Blossom = new Daisy { Petals = petals, Count = 12, Width = 0.2f, HeartSize = 0.22f, Size = 0.045f }
    };
    static Carpet Phlox(ColorRamp petals) => new() { Count = 80, Blossom = new Star { Petals = petals, Size = 0.032f } };
}
