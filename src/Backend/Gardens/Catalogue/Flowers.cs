namespace Hollyrest.Backend.Gardens;

/// Catalogue of garden flowers: perennials and bulbs.
static class Flowers
{
    static readonly LeafShape grassy = new(0.34f, 0.03f, 1.15f, 1.2f), tongue = new(0.3f, 0.09f, 0.7f, 0.95f);

    public static readonly Model[] All =
    [
        new("oxeye daisy", Spot.Ground, new Perennial { Height = 0.62f, Stems = 9, Blossom = new Daisy { Size = 0.1f } }),
        new("sunflower", Spot.Ground, new Perennial { Height = 1.6f, Stems = 3, Spread = 0.36f, Leaves = 0, Thick = 0.024f, StemLeaves = 8,
            StemLeaf = new(0.42f, 0.26f, 0.6f, 1.1f, Belly: 0.35f), Bow = 2.6f,
            Blossom = new Daisy
            {
                Petals = "#F09A1E #FFD95C", Heart = "#4E2E16 #8A5A2C", Count = 19, Rows = 2, Width = 0.26f,
                HeartSize = 0.46f, HeartHeight = 0.14f, Size = 0.27f,
            } }),
        new("purple coneflower", Spot.Ground, new Perennial { Height = 0.8f, Stems = 6, StemLeaves = 3, Leaf = tongue,
            Blossom = new Daisy
            {
                Petals = "#C4477F #F08DB8", Heart = "#8A3F1E #E8833A", HeartSize = 0.34f, HeartHeight = 0.36f, Rise = -0.5f, Size = 0.11f,
            } }),
        new("black-eyed Susan", Spot.Ground, new Perennial { Height = 0.65f, Stems = 9, StemLeaves = 2, Leaf = tongue,
            Blossom = new Daisy { Petals = "#EE9A1C #FFCC3E", Heart = "#2E1C14 #5C3A22", HeartHeight = 0.28f, Size = 0.1f } }),
        new("tulip", Spot.Ground, ("red", Tulips("#C22C3A #F0606A")), ("yellow", Tulips("#EFA62A #FFE07A")), ("mixed", Tulips("#E0567C #FBB8CB"))),
        new("field poppy", Spot.Ground, new Perennial
        {
            Height = 0.6f, Stems = 6, Open = 0.8f, Leaf = grassy, Blossom = new Poppy { Petals = "#D2301F #FF7A4E", Size = 0.11f },
        }),
        new("ornamental onion", Spot.Ground, new Perennial { Height = 0.95f, Stems = 4, Leaf = new(0.45f, 0.05f, 1.1f, 1.3f),
            Blossom = new Globe { Petals = "#7A55BE #D0B0F6", Size = 0.14f, Lobes = 5, Share = 1, Airy = 0.5f } }),
        new("peony", Spot.Ground, new Perennial
        {
            Height = 0.72f, Stems = 6, Spread = 0.36f, Leaves = 26, Leaf = new(0.4f, 0.1f, 1.05f, 1.2f), StemLeaves = 4,
            StemLeaf = new(0.2f, 0.08f, 0.7f, 0.8f),
            Blossom = new Peony { Petals = "#D42A6C #FF9AC0", Rings = 5, Count = 9, Cup = 1.5f, Size = 0.17f },
        }),
        new("daffodil", Spot.Ground, new Perennial { Height = 0.42f, Stems = 6, Leaf = grassy, Bow = 2.2f,
            Blossom = new Lily { Petals = "#F3C92F #FFF09A", Rise = 0.15f, Curl = 0.3f, Crown = "#EE8A1C #FFB940", Size = 0.085f } }),
        new("foxglove", Spot.Ground, new Perennial
        {
            Height = 1.25f, Stems = 3, Leaves = 15, Leaf = new(0.36f, 0.14f, 0.75f, 1.05f), Thick = 0.015f, StemLeaves = 4,
            Blossom = new Bell { Petals = "#D64D92 #F9B4D2", Size = 0.046f, Sides = 5 }, Along = new(21, 0.62f, 0.45f),
        }),
        new("delphinium", Spot.Ground, new Perennial
        {
            Height = 1.35f, Stems = 3, Leaves = 14, Leaf = new(0.34f, 0.16f, 0.95f, 1.2f), Thick = 0.013f, StemLeaves = 5,
            Blossom = new Star { Petals = "#2846C4 #7290FF", Eye = Stage.Color.Parse("#C4D0FF"), Size = 0.08f },
            Along = new(46, 0.62f, 0, 0.65f),
        }),
        new("Turk's cap lily", Spot.Ground, new Perennial { Height = 0.95f, Stems = 3, Leaves = 6, StemLeaves = 12,
            Blossom = new Lily { Petals = "#E2661E #FFAE5C", Curl = 2.2f, Size = 0.09f }, Along = new(6, 0.3f, 0.5f, 0.2f) }),
    ];

    static Perennial Tulips(ColorRamp petals) => new()
    {
        Height = 0.5f, Stems = 7, Leaves = 12, Leaf = new(0.4f, 0.09f, 1.35f, 0.7f), Thick = 0.01f, Bow = 0.1f,
        Blossom = new Tulip { Petals = petals, Size = 0.078f }
    };
}
