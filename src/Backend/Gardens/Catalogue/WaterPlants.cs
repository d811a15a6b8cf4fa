namespace Hollyrest.Backend.Gardens;

/// Catalogue of water plants. Their origin lies on the water's surface.
static class WaterPlants
{
    public static readonly Model[] All =
    [
        new("water lily", Spot.Water, ("pink", Lilies("#E0709A #FFD3E2")), ("white", Lilies("#D8DCCB #FFFFFF")), ("yellow", Lilies("#E8B42A #FFF2A0")),
            ("blue", Lilies("#4A5CD0 #C2CCFF"))),
        new("sacred lotus", Spot.Water, new Perennial
        {
            Leaves = 8, Stalk = 0.42f,
            Leaf = new(0.34f, 0.4f, 0.1f, 0.35f, -0.1f, 0.5f, Blunt: 0.8f),
            Green = "#3A8062 #9CCF96", Stems = 3, Height = 0.72f, Spread = 0.3f, Thick = 0.01f, Bow = 0.2f,
            Blossom = new Tulip { Petals = "#E0608C #FFDCE6", Count = 5, Rows = 3, Width = 0.62f, Wide = 0.85f, Size = 0.13f },
        }),
        new("bulrush", Spot.Water, new Perennial { Leaves = 22, Leaf = new(1, 0.035f, 1.35f, 0.5f, 0.2f, 0.3f), Stems = 6, Height = 1.15f, Thick = 0.007f,
            Blossom = new Club { Petals = "#5A3826 #8F6040", Size = 0.028f }, Bow = 0 }),
        new("papyrus", Spot.Water, new Perennial
        {
            Leaves = 0, Stems = 11, Height = 1.3f, Spread = 0.36f, Thick = 0.009f, Bow = 0.1f,
            Blossom = new Mop { Petals = "#4E9440 #C3DF78", Size = 0.22f },
        }),
        new("yellow flag", Spot.Water, new Perennial { Leaves = 18, Leaf = new(0.75f, 0.045f, 1.35f, 0.45f, 0.2f, 0.35f), Stems = 5, Height = 0.85f,
            Blossom = new Iris { Petals = "#F0B81E #FFE65C", Falls = "#A8621C #FFD23E", Size = 0.09f }, Bow = 0.1f }),
        new("water hyacinth", Spot.Water, new Perennial
        {
            Waxy = true, Leaves = 18, Stalk = 0.09f, Leaf = new(0.12f, 0.1f, 0.5f, 0.3f, 0.2f, 0.5f, Blunt: 0.6f), Thick = 0.014f,
            Green = "#3E8F46 #9AD664", Stems = 3, Height = 0.44f, Blossom = new Star { Petals = "#7C6AD8 #C6B8FB", Size = 0.055f },
            Along = new(15, 0.5f, 0, 0.4f),
        }),
    ];

    static Pads Lilies(ColorRamp petals) => new() { Blossom = new Tulip { Petals = petals, Count = 7, Rows = 3, Width = 0.42f, Wide = 0.95f, Size = 0.105f } };
}
