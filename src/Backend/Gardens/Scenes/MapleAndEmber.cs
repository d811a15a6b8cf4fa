using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Wooden terrace with a fireplace among red maples in Vermont, in late October.
sealed class MapleAndEmber : Garden
{
    static readonly ColorRamp red = "#9C2A28 #F0603C", orange = "#C85520 #FFA844", gold = "#D48A20 #FFDC62", rust = "#8A3A22 #D8743A";

    public override string Name => "Maple and Ember";
    internal override Hour Hour => Hour.Golden with { Horizon = Color.Parse("#FBDDB0"), Zenith = Color.Parse("#86B4CC"), HazeStart = 13 };
    internal override (Vector3, Vector3, float, float) Camera => (new(0.2f, 2.15f, 7.4f), new(-7, 0, 0), 50, 39);
    internal override Vector3? SharedCanPosition => new(1.15f, 0, 1.8f);

    public override IReadOnlyList<Place> Places { get; } =
    [
        new("fire", Spot.Ground, new(0.1f, 0.14f, -1.5f), 0, new(1.5f, 1.3f, 1.5f)) { Shows = "fire bowl" },
        new("seats", Spot.Ground, new(0.1f, 0.14f, -1.5f), 0, new(1.2f, 1.3f, 1.3f)) { Shows = "porch chair", Variant = "red",
            Copies = [new(-1.5f, 0, -0.35f), new(0, 0, -1.5f), new(1.5f, 0, -0.35f)], CopyTurns = [78, 0, -78] },
        new("tree", Spot.Ground, new(-3.7f, 0, -3.4f), 0, new(4.2f, 5.2f, 4.2f)) { Shows = "sugar maple", Variant = "red" },
        new("small-tree", Spot.Ground, new(3.9f, 0, -2.9f), 0, new(4, 3.5f, 4)) { Shows = "Japanese maple" },
        new("grasses", Spot.Ground, new(2.9f, 0, 1.1f), 0, new(2, 2.2f, 2)) { Shows = "fountain grass",
            Copies = [new(-0.3f, 0, -0.7f), new(0.35f, 0, -0.2f), new(-0.2f, 0, 0.4f), new(0.45f, 0, 0.8f)] },
        new("border", Spot.Ground, new(-2.8f, 0, 1.3f), 0, new(1.2f, 1.2f, 1.2f)) { Shows = "black-eyed Susan",
            Copies = [new(-0.35f, 0, -0.7f), new(0.3f, 0, -0.35f), new(-0.2f, 0, 0.15f), new(0.35f, 0, 0.55f), new(-0.4f, 0, 0.8f)] },
        new("planter", Spot.Ground, new(-1.95f, 0.14f, -0.1f), 0, new(1, 1.8f, 1)) { Shows = "tall planter", Variant = "copper" },
        new("lantern", Spot.Ground, new(2.05f, 0.14f, -0.15f), 0, new(0.8f, 2.2f, 0.8f)) { Shows = "garden lantern" },
        new("rug", Spot.Floor, new(0.1f, 0.14f, 0.05f), 0, new(2.1f, 0.1f, 1.4f)) { Shows = "kilim" },
        new("visitor", Spot.Animal, new(0.75f, 0.16f, 0.05f), -30, new(0.7f, 0.8f, 0.7f)) { Shows = "cat" },
        new("fence-post", Spot.Perched, new(-0.75f, 1.02f, -6.17f), 10, new(0.6f, 0.9f, 0.6f)) { Shows = "robin" },
        new("terrace", Spot.Material, new(0.1f, 0, -1.65f), 0, new(4.8f, 0.2f, 4.7f)) { Shows = "larch decking", CoveredObjects = ["terrace-floor"] },
    ];

    internal override void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#8A9A42 #B6B858"));
        bundle.PutHills(
            [
                new(-30, 3.6f, "#A8883A #DDB458") { Seed = 1 }, new(-44, 7, "#B5622E #E8A24C") { Seed = 2 },
                new(-62, 12, "#A04A2C #DC8A48") { Seed = 3 }, new(-84, 19, "#8A4A3A #C88A60") { Seed = 4 },
            ],
            "#A8402A #F2A444");
        bundle.PutClouds("#F2D4B4 #FFF6E6");
        bundle.Put(
            new House(4.6f, 2.5f, 3.4f)
            {
                Walls = "#84261E #C24A38", Roof = "#4A4244 #7E7270", Gable = 1.9f, Turned = true, Columns = 3, Floors = 1, Lit = 1,
            },
            new(4.6f, 0, -12.5f), turn: -16);
        var maple = new Tree { Clouds = 18, Wide = 1.6f, Tall = 2.7f };
        foreach (var (leaves, x, z, scale) in new[]
        {
            (gold, -1.7f, -10.5f, 1.05f), (orange, 1.1f, -13, 1.1f), (red, -6.2f, -9.5f, 1.15f),
            (orange, -9.8f, -4.6f, 1.1f), (gold, 8.9f, -6.2f, 1.15f), (rust, 10.6f, -10.5f, 1.2f),
        })
            bundle.Put(maple with { Leaves = leaves, Seed = 3 }, new(x, 0, z), turn: x * 50, scale: scale);
        for (int i = 0; i < 7; i++) bundle.Put(new Fence(4.5f) { Wood = "#8A7A68 #CFC2AE" }, new(i * 4.5f - 13.5f, 0, -6.2f));
        bundle.Lay(new Floor("terrace-floor", Coverings.Decking, 4.8f, 4.5f, 0.14f), new(0.1f, 0, -1.65f));
        for (int i = 0; i < 5; i++)
            bundle.Put(
                new Slab("#857A68 #D6C8AE") { Seed = 20 + i }, new(0.15f + MathF.Sin(i * 1.3f) * 0.14f, 0, 1.2f + i * 0.95f),
                turn: i * 37, scale: 0.9f + i * 0.05f);
        bundle.Put(new Bed(1.9f, 2.4f) { Edge = MaterialColors.Granite }, new(-2.8f, 0, 1.3f));
        bundle.Put(new Bed(1.9f, 2.4f) { Edge = MaterialColors.Granite }, new(2.9f, 0, 1.1f));
        foreach (var (x, z, scale) in new[] { (-1.5f, 3.3f, 1.15f), (-1.95f, 3.05f, 0.8f), (-1.7f, 3.75f, 0.6f), (2, 3.6f, 0.9f) })
            bundle.Put(new Pumpkin { Seed = (int)(scale * 10) }, new(x, 0, z), turn: x * 90, scale: scale);
        // Foreground that only tall pictures show.
        bundle.Put(Models.Form("fountain grass"), new(-1.15f, 0, 4.65f), scale: 0.75f);
        bundle.Put(new Pumpkin { Seed = 4 }, new(1.05f, 0, 4.75f), scale: 0.85f);
        bundle.Put(new Pumpkin { Seed = 5 }, new(1.36f, 0, 4.5f), turn: 50, scale: 0.6f);
        bool IsFree(Vector3 at) => !(MathF.Abs(at.X - 0.1f) < 2.5f && MathF.Abs(at.Z + 1.65f) < 2.35f)
            && !(MathF.Abs(at.X) > 1.8f && MathF.Abs(at.X) < 3.9f && MathF.Abs(at.Z - 1.2f) < 1.3f);
        bundle.Meadow("#8C9C44 #CDCB74", IsFree, count: 900, daisies: false);
        bundle.Scatter(new GroundLitter(red, orange, gold), 420, IsFree);
        bundle.Scatter(new GroundLitter(gold, orange, rust) { Seed = 2 }, 46, static _ => true, rise: 0.145f, wide: 2.3f, near: 0.5f, far: -3.8f);
        bundle.Put(new DriftingLeaves(red, orange, gold) { Count = 16 }, new(0, 0.3f, 0.5f));
    }

    internal override void HangBoughs(BundleBuilder bundle)
    {
        bundle.Put(new Overhang(red), new(-1.35f, 4.6f, 3.3f));
        bundle.Put(new Overhang(orange) { Seed = 2 }, new(2, 5, 2.4f), turn: 190);
    }
}
