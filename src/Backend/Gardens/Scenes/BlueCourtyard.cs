using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Courtyard in Marrakesh an hour before sunset, with cobalt walls around a pool.
sealed class BlueCourtyard : Garden
{
    static readonly Pattern cobalt = new Plaster("courtyard blue", "#1B3E9E #4470DC");

    public override string Name => "The Blue Courtyard";
    internal override Hour Hour => Hour.Golden with
    {
        SunAngles = new(-33, 318, 0),
        Horizon = Color.Parse("#FFD9A0"),
        Zenith = Color.Parse("#6FA8CC"),
        SkyLight = new(0.44f, 0.50f, 0.66f),
        GroundLight = new(0.44f, 0.31f, 0.20f),
        HazeStart = 18,
    };
    internal override (Vector3, Vector3, float, float) Camera => (new(0, 2.45f, 7.2f), new(-9.5f, 0, 0), 48, 40);

    public override IReadOnlyList<Place> Places { get; } =
    [
        new("niche", Spot.Ground, new(0, 0.05f, -4.35f), 0, new(2.4f, 1.3f, 1.2f)) { Shows = "rattan sofa" },
        new("table", Spot.Ground, new(0, 0.05f, -3.2f), 0, new(1, 0.9f, 1)) { Shows = "mosaic table" },
        new("table-top", Spot.Table, new(0, 0.68f, -3.2f), 20, new(0.5f, 0.7f, 0.5f)) { Shows = "storm lantern", Variant = "brass", On = "table" },
        new("palm", Spot.Ground, new(-3.3f, 0.05f, -3.5f), 0, new(4, 5.5f, 4)) { Shows = "date palm" },
        new("corner", Spot.Ground, new(3.2f, 0.05f, -3.4f), 0, new(3.2f, 4.2f, 3.2f)) { Shows = "lemon tree" },
        new("pots", Spot.Ground, new(0, 0.05f, -0.2f), 0, new(1.1f, 1.6f, 1.1f)) { Shows = "potted agave",
            Copies = [new(-2.05f, 0, -1.4f), new(-2.05f, 0, 0.1f), new(2.05f, 0, -1.4f), new(2.05f, 0, 0.1f)] },
        new("cacti", Spot.Ground, new(-3.35f, 0.05f, 1.2f), 0, new(1.9f, 1.2f, 1.9f)) { Shows = "golden barrel" },
        new("front-pot", Spot.Ground, new(2.5f, 0.05f, 2.3f), 0, new(1.3f, 2, 1.3f)) { Shows = "potted lemon" },
        new("wall-left", Spot.Wall, new(-1.95f, 0.05f, -4.98f), 0, new(2.6f, 2.8f, 0.8f)) { Shows = "bougainvillea" },
        new("wall-right", Spot.Wall, new(1.9f, 0.05f, -4.98f), 0, new(1.2f, 1.8f, 0.8f)) { Shows = "tiled wall fountain" },
        new("pool-plants", Spot.Water, new(0.35f, 0.26f, -0.4f), 30, new(1.7f, 0.5f, 1.7f)) { Shows = "water lily" },
        new("arch", Spot.Hanging, new(0, 2.76f, -5.15f), 0, new(0.8f, 1, 0.8f)) { Shows = "paper lantern", Variant = "white" },
        new("floor", Spot.Material, new(-1.3f, 0.05f, 1.75f), 0, new(1.8f, 0.1f, 1.8f)) { Shows = "terracotta tiles", CoveredObjects = ["courtyard-floor"] },
        new("walls", Spot.Material, new(2.6f, 1.2f, -5), 0, new(2.3f, 1.8f, 0.1f)) { Shows = "cobalt blue", CoveredObjects = ["back-wall", "left-wall", "right-wall"] },
    ];

    internal override void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#C99A66 #E2BC86"), new(0, -0.1f, 0));
        bundle.PutHills(
            [new(-50, 5, "#B5724E #E2A67C") { Seed = 2, Fields = false }, new(-84, 13, "#A8828A #E8D0C8") { Seed = 3, Fields = false, Rugged = 0.35f }],
            null);
        bundle.PutClouds("#F2C4A4 #FFF0DA");
        bundle.Lay(new Floor("courtyard-floor", Coverings.Terracotta, 15, 15, 0.05f), new(0, 0, 2));
        bundle.Put(new Wall("back-wall", cobalt, 15, 3.1f) { Arch = 1.7f }, new(0, 0, -5.15f));
        bundle.Put(new Wall("left-wall", cobalt, 13, 2.5f), new(-5.6f, 0, 1), turn: 90);
        bundle.Put(new Wall("right-wall", cobalt, 13, 2.5f), new(5.6f, 0, 1), turn: 90);
        // Through the arch one sees the next courtyard.
        bundle.Put(new Wall("outer-wall", new Plaster("rose wall", "#C2745A #EAA684"), 18, 2.6f), new(0, 0, -10.5f));
        bundle.Put(Models.Form("Italian cypress"), new(-0.7f, 0, -9), scale: 0.9f);
        bundle.Put(
            new Palm { Trunk = 3.3f, Lean = 0.25f, Thick = 0.16f, Fronds = 22, Length = 1.5f, Leaves = "#4D7A4A #A9C48A", Feather = 0.22f },
            new(-6.9f, 0, -8.2f), scale: 1.25f);
        bundle.Put(
            new Palm { Trunk = 3.3f, Lean = -0.3f, Thick = 0.16f, Fronds = 22, Length = 1.5f, Leaves = "#4D7A4A #A9C48A", Feather = 0.22f },
            new(5.1f, 0, -8.8f), scale: 1.3f);
        bundle.Put(
            new House(2.2f, 6.5f, 2.2f) { Walls = "#C08A5A #ECC08E", Roof = "#2F7F6C #6FC0A4", Gable = 0.9f, Columns = 1, Floors = 3, Lit = 0.3f },
            new(9.5f, 0, -17));
        bundle.Put(new Basin(2.9f, 3.3f), new(0, 0.05f, -0.45f));
        // Star tiles mark the places of the pots. The last one is only decoration.
        foreach (var (x, z, size) in new[] { (-2.05f, -1.6f, 0.9f), (-2.05f, -0.1f, 0.9f), (2.05f, -1.6f, 0.9f), (2.05f, -0.1f, 0.9f), (2.5f, 2.3f, 1.2f),
            (0, 3, 1.7f) }) bundle.Lay(new Floor("inlay", Coverings.Stars, size, High: 0.012f), new(x, 0.045f, z));
        bundle.Put(new Bed(1.9f, 1.9f) { Earth = "#B8905E #E6C692", Edge = "#E0D2B4 #FFF8E6" }, new(-3.35f, 0.04f, 1.2f));
        bundle.Put(new Bed(1.5f, 1.5f) { Edge = "#E0D2B4 #FFF8E6" }, new(-3.3f, 0.04f, -3.5f));
        bundle.Put(new Bed(1.5f, 1.5f) { Edge = "#E0D2B4 #FFF8E6" }, new(3.2f, 0.04f, -3.4f));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            bundle.Lay(new Floor("frame", Coverings.Stars, 0.34f, 0.05f, 2.75f), new(side * 1.12f, 0.05f, -4.97f));
        bundle.Lay(new Floor("frame", Coverings.Stars, 2.58f, 0.05f, 0.2f), new(0, 2.72f, -4.97f));
        bundle.Put(new Vessel { Tone = "#D9941A #FFCB45", Size = 0.62f }, new(-4.55f, 0.05f, 3.2f));
        bundle.Put(new Cactus { Height = 1.1f, Thick = 0.12f, Ribs = 8, Columns = 4 }, new(-4.55f, 0.56f, 3.2f));
        // Foreground that only tall pictures show.
        bundle.Put(new Potted(new Vessel { Tone = "#D9941A #FFCB45", Size = 0.42f }, Models.Form("echeveria"), 1.2f), new(-1.05f, 0.05f, 4.3f));
        bundle.Put(new Potted(new Vessel { Size = 0.36f }, Models.Form("aloe"), 0.55f), new(1.12f, 0.05f, 4.35f));
        bundle.Put(
            new Potted(new Vessel { Tone = "#D9941A #FFCB45", Size = 0.3f }, new Cactus { Height = 0.24f, Thick = 0.08f, Count = 0 }),
            new(0.78f, 0.05f, 4.55f));
        bundle.Scatter(
            new GroundLitter("#C01A78 #EE4A9E", "#D8408E #F88ABE"),
            60,
            static at => MathF.Abs(at.X) > 1.6f || at.Z > 1.4f,
            rise: 0.05f, wide: 4.5f, near: 4, far: -4);
    }

    internal override void HangBoughs(BundleBuilder bundle) =>
        bundle.Put(new Overhang("#3A7A3C #8EC25A") { Blossom = new Star { Count = 3, Petals = "#C01A78 #EE4A9E", Size = 0.1f } }, new(-1.5f, 4.5f, 3.4f));
}
