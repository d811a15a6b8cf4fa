namespace Hollyrest.Backend.Gardens;

/// Catalogue of tropical plants with large leaves or striking blossoms.
static class Exotics
{
    static readonly Perennial broad = new() { Waxy = true, Leaves = 11, Thick = 0.016f, Spread = 0.2f, Stems = 3, Bow = 0.8f };

    public static readonly Model[] All =
    [
        new("bird of paradise", Spot.Ground,
            broad with
            {
                Stalk = 0.7f, Leaf = new(0.62f, 0.2f, 0.95f, 0.9f, 0.25f, 0.42f), Green = "#2F7350 #7FBE72", Height = 1.45f,
                Blossom = new Crane { Petals = "#EE7A1C #FFB93E", Size = 0.2f },
            }),
        new("lobster claw", Spot.Ground,
            broad with
            {
                Stalk = 0.8f, Leaf = new(0.75f, 0.24f, 1.05f, 0.9f, 0.2f, 0.45f), Green = "#2E7A38 #93CE58", Height = 1.55f,
                Blossom = new Bract { Petals = "#F2C030 #D6331F", Size = 0.19f }, Along = new(7, 0.34f, -0.3f, 0.45f),
            }),
        new("torch ginger", Spot.Ground,
            broad with
            {
                Stems = 4, Stalk = 0.85f, Leaves = 13, Leaf = new(0.6f, 0.14f, 0.9f, 1, 0.2f, 0.45f), Green = "#2A7040 #7CC25C", Height = 1.35f,
                Blossom = new Peony { Petals = "#C2203E #F9788A", Rings = 4, Count = 8, Width = 0.5f, Cup = 0.9f, Size = 0.13f },
            }),
        new("canna", Spot.Ground,
            broad with
            {
                Leaves = 0, Stems = 4, StemLeaves = 6, StemLeaf = new(0.5f, 0.2f, 0.95f, 1, 0.2f, 0.45f), Green = "#5B3A3E #9C7A5A", Height = 1.25f,
                Blossom = new Poppy { Petals = "#E0501C #FFAF4A", Count = 4, Pistil = 0.6f, Size = 0.13f },
                Along = new(4, 0.2f, -0.2f, 0.2f),
            }),
        new("elephant ear", Spot.Ground,
            broad with { Stems = 0, Leaves = 9, Stalk = 0.75f, Leaf = new(0.72f, 0.56f, 0.25f, 1.1f, 0.12f, 0.3f, Parts: 5), Green = "#23663A #86C656" }),
        new("banana", Spot.Ground, broad with { Stems = 2, Leaves = 0, Height = 1.5f, Thick = 0.075f, Spread = 0.3f, StemLeaves = 9, Bare = 0.66f,
            StemLeaf = new(1.25f, 0.4f, 1.2f, 1.8f, 0.16f, 0.5f, Parts: 6), Green = "#4E8F3A #B4DC62" }),
        new("croton", Spot.Ground, new Perennial
        {
            Waxy = true, Leaves = 0, Stems = 9, Spread = 0.32f, Height = 0.8f, StemLeaves = 9,
            StemLeaf = new(0.3f, 0.11f, 0.8f, 0.7f), Green = "#A82C30 #F2C63A",
        }),
        new("ti plant", Spot.Ground, new Perennial { Waxy = true, Leaves = 0, Stems = 4, Spread = 0.2f, Height = 0.85f, Thick = 0.014f, StemLeaves = 13,
            StemLeaf = new(0.46f, 0.1f, 1, 1.1f), Green = "#6E1F46 #E8608E" }),
        new("hibiscus", Spot.Ground, ("red", Hibiscus("#C21F34 #F95F5C")), ("yellow", Hibiscus("#E5962A #FFDB6A"))),
        new("moth orchid", Spot.Table, ("pink", Orchids("#C2498F #F9C4E2")), ("white", Orchids("#DCD2DA #FFFFFF"))),
        new("flamingo flower", Spot.Ground,
            broad with
            {
                Height = 0.62f, Stalk = 0.26f, Leaves = 12, Thick = 0.007f, Stems = 5, Leaf = new(0.26f, 0.17f, 0.5f, 0.9f, 0.12f, 0.34f),
                Green = "#1F6B3A #6FBE56", Blossom = new Spathe { Petals = "#C81E32 #F9585A", Size = 0.09f },
            }),
        new("bromeliad", Spot.Ground, new Perennial
        {
            Waxy = true, Leaves = 20, Leaf = new(0.42f, 0.08f, 0.6f, 0.9f, 0.35f, 0.4f), Green = "#2F7A52 #9CCF72", Stems = 1, Height = 0.4f,
            Thick = 0.02f, Bow = 0.1f,
            Blossom = new Peony { Petals = "#C8202E #FF7A4C", Rings = 4, Count = 7, Width = 0.3f, Cup = -0.4f, Size = 0.2f },
        }),
        new("caladium", Spot.Ground, new Perennial
        {
            Stems = 0, Leaves = 13, Stalk = 0.3f, Leaf = new(0.3f, 0.22f, 0.35f, 1, 0.12f, 0.32f), Green = "#E0567C #4F9E4A",
        }),
    ];

    static Shrub Hibiscus(ColorRamp petals) => new()
    {
        Height = 1, Wide = 0.55f, Leaves = "#256B38 #76BE4A", Leaf = 0.12f, Count = 14,
        Blossom = new Poppy { Petals = petals, Pistil = 0.9f, Size = 0.15f }
    };
    static Perennial Orchids(ColorRamp petals) => new()
    {
        Waxy = true, Height = 0.55f, Spread = 0.16f, Stems = 2, Leaves = 6, Leaf = new(0.24f, 0.1f, 0.35f, 0.5f, 0.2f, 0.55f),
        Green = "#2A7040 #79BE5E", Thick = 0.006f, Blossom = new Orchid { Petals = petals, Size = 0.072f },
        Along = new(7, 0.48f, 0, 0.3f, Forward: true),
    };
}
