namespace Hollyrest.Backend.Gardens;

static class Seats
{
    static readonly Table bistro = new() { Wide = 0.6f, Top = MaterialColors.White, Leg = MaterialColors.White, Surface = StandardMaterials.Metal },
        mosaic = new() { Wide = 0.8f, Height = 0.62f, Leg = MaterialColors.Iron, Top = "#8A8070 #D6CCB8", Surface = StandardMaterials.Glazed };

    public static readonly Model[] All =
    [
        new("slatted bench", Spot.Ground, ("teak", new SlatBench()), ("white", new SlatBench { Slats = MaterialColors.White, Frame = MaterialColors.White }),
            ("sage", new SlatBench { Slats = "#6F8F74 #B4CCAE", Frame = "#6F8F74 #B4CCAE" })),
        new("park bench", Spot.Ground, new SlatBench { Curled = true, Frame = MaterialColors.Iron, Slats = "#7E4A2A #C5824E", Width = 1.7f }),
        new("stone bench", Spot.Ground, ("limestone", new StoneBench()), ("granite", new StoneBench { Tone = MaterialColors.Granite })),
        new("log bench", Spot.Ground, new LogBench()),
        new("swing seat", Spot.Ground, new SwingSeat()),
        new("porch chair", Spot.Ground,
            ("teal", new Chair()), ("red", new Chair { Wood = "#A8302C #E86A54" }),
            ("white", new Chair { Wood = MaterialColors.White })),
        new("deck chair", Spot.Ground, ("pink", new Lounger()), ("blue", new Lounger { Stripe = "#2F6FA8 #7CB4E0" })),
        new("rattan armchair", Spot.Ground, new Sofa()),
        new("rattan sofa", Spot.Ground, new Sofa { Seats = 3, Pillow = "#D9882E #F8C46A" }),
        new("bistro set", Spot.Ground,
            ("white",
                new Group((bistro, default, 0, 1), (new BistroChair(), new(-0.62f, 0, 0.12f), 82, 1), (new BistroChair(), new(0.58f, 0, -0.2f), -68, 1))),
            ("green",
                new Group(
                    (bistro with { Top = "#2F6B4C #6FB08A", Leg = MaterialColors.Iron }, default, 0, 1),
                    (new BistroChair { Iron = MaterialColors.Iron, Seat = "#2F6B4C #6FB08A" }, new(-0.62f, 0, 0.12f), 82, 1),
                    (new BistroChair { Iron = MaterialColors.Iron, Seat = "#2F6B4C #6FB08A" }, new(0.58f, 0, -0.2f), -68, 1)))),
        new("picnic table", Spot.Ground, new Group((new Table { Legs = Legs.Crossed, Long = 1.7f, Wide = 0.75f }, default, 0, 1),
            (new SlatBench { Back = false, Width = 1.6f }, new(0, 0, 0.75f), 0, 0.9f),
            (new SlatBench { Back = false, Width = 1.6f }, new(0, 0, -0.72f), 0, 0.9f))),
        new("mosaic table", Spot.Ground,
            ("blue",
                mosaic with { Tiles = ["#1F4FB0 #5A8CF0", "#E8E2D0 #FFFFFF", "#D98A1E #FFC95A", "#2F8F88 #86D8C9", "#1F4FB0 #5A8CF0", "#E8E2D0 #FFFFFF"] }),
            ("green",
                mosaic with { Tiles = ["#1F6B4C #62B48C", "#E8E2D0 #FFFFFF", "#1F6B4C #62B48C", "#C9A23A #F2D47A", "#E8E2D0 #FFFFFF", "#1F6B4C #62B48C"] })),
        new("brass table", Spot.Ground,
            new Table { Wide = 0.75f, Height = 0.42f, Top = MaterialColors.Brass, Leg = MaterialColors.Oak, Surface = StandardMaterials.Metal }),
        new("marble table", Spot.Ground,
            new Table { Wide = 0.7f, Height = 0.55f, Top = MaterialColors.White, Leg = MaterialColors.Iron, Surface = StandardMaterials.Glazed }),
        new("teak side table", Spot.Ground, new Table { Legs = Legs.Four, Height = 0.45f, Wide = 0.5f, Long = 0.5f }),
        new("slate coffee table", Spot.Ground, new Table
        {
            Legs = Legs.Four, Height = 0.36f, Wide = 0.62f, Long = 1.1f, Top = "#3F4A50 #8A979C", Leg = MaterialColors.Oak,
        }),
    ];
}
