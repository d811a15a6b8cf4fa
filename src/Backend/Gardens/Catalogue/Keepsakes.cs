namespace Hollyrest.Backend.Gardens;

/// Catalogue of items that aren't sold individually: those of the season passes, and those of the endless offer with the frog pond.
static class Keepsakes
{
    static readonly Climber arch = new() { Wide = 1.32f, Height = 2.85f, Dense = 1.1f, Count = 90 };
    static readonly Climber wisteria = arch with
    {
        Wood = "#6E5240 #9A7A5E",
        Leaves = "#5C8F3E #B4D872",
        Dense = 0.9f,
        Hangs = true,
        Blossom = new Spike { Petals = "#7A5AC0 #D2BCFA", Count = 12, Length = 3.4f, Size = 0.1f },
    };

    public static readonly Model[] All =
    [
        new("ice fountain", Spot.Ground, new Fountain { Stone = "#8FB8D8 #F4FBFF", Bowls = 4, Wide = 0.9f }),
        new("camellia bower", Spot.Ground,
            Bower(
                arch with { Leaves = "#1F5A34 #5FA050", Blossom = new Rose { Petals = "#B3203F #F27A8C", Size = 0.09f } },
                new SlatBench { Slats = MaterialColors.White, Frame = MaterialColors.White, Width = 1.5f })),
        new("cherry bench", Spot.Ground,
            Bower(
                new Tree
                {
                    Leaves = "#DB8298 #FFDCE3", Bark = "#4E352C #7A5546", Foot = 1.3f, Tall = 1.5f, Wide = 1.5f, Clouds = 24,
                    Cloud = 0.5f, Skirt = 0.3f, Thick = 0.14f, Lean = 0.15f, Leaf = 0.13f,
                },
                new SlatBench { Width = 1.5f },
                0.45f)),
        new("tulip boat", Spot.Ground,
            new Skiff("daffodil", "tulip", "tulip", "daffodil", "tulip", "tulip", "daffodil", "tulip", "tulip", "daffodil", "tulip")),
        new("wisteria swing", Spot.Ground, Bower(wisteria, new HangingSeat(2.72f))),
        new("rose swing", Spot.Ground,
            Bower(
                arch with { Blossom = new Rose { Petals = "#E0668C #FBD3DC", Size = 0.085f } },
                new HangingSeat(2.72f) { Cushion = "#6F9F74 #C4E0BC", Pillow = "#E0668C #FFD9E4" })),
        new("lotus bowl", Spot.Ground, new LotusBowl()),
        new("sunflower cart", Spot.Ground, new Wheelbarrow(
            "sunflower", "sunflower", "black-eyed Susan", "cornflower", "sunflower", "black-eyed Susan", "cornflower", "sunflower")
        {
            Tray = "#3F78A8 #A6D2F0",
        }),
        new("vine arbour", Spot.Ground,
            Bower(
                arch with
                {
                    Leaves = "#5F8A2E #D8D862", Leaf = 0.11f, Hangs = true, Count = 60,
                    Blossom = new Club { Petals = "#4A2A6E #9C78C8", Size = 0.075f },
                },
                new SlatBench { Width = 1.5f })),
        new("pumpkin cart", Spot.Ground,
            new Filled(new Wheelbarrow { Tray = "#8A4A2A #D08A4E" }, new(new Pumpkin(), 12, 0.42f, 0.85f) { High = 0.55f, Lean = 20 }, 0.7f)),
        new("lantern tree", Spot.Ground,
            new DecoratedTree(
                new Tree
                {
                    Leaves = "#B0481E #F0A048", Bark = "#4E352C #7A5546", Foot = 1.6f, Tall = 1.3f, Wide = 1.4f,
                    Clouds = 18, Cloud = 0.42f, Thick = 0.13f, Lean = 0.15f,
                },
                [
                    new PaperLantern(), new PaperLantern { Paper = "#C22C1E #FF8A5A", Size = 0.16f },
                    new PaperLantern { Paper = "#F2E2BC #FFFFF2", Size = 0.17f },
                ],
                1.1f, 1.75f)),
        new("candle fir", Spot.Ground,
            new Group(
                (new Conifer { Height = 2.7f, Wide = 0.95f, Foot = 0.3f, Tiers = 9 }, default, 0, 1),
                (new FairyLights(0.92f, 2.72f), default, 0, 1),
                (new Present(), new(0.75f, 0, 0.7f), 20, 0.55f),
                (new Present { Paper = "#2F8F88 #8ADCCC" }, new(-0.55f, 0, 0.85f), -15, 0.42f))),
        new("frog king", Spot.Ground, new FrogKing()),
        new("swallows", Spot.Flying, new Flight(new Swallow())),
    ];

    /// Combines a seat with the flowering arch or tree above it.
    static Group Bower(Form above, Form seat, float forward = 0) => new((above, default, 0, 1), (seat, new(0, 0, forward), 0, 1));
}
