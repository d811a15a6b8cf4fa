using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Lawn in Kent on a spring morning, with stepping stones that lead to a bench.
sealed class PathToTheBench : Garden
{
    static readonly ColorRamp lawn = "#6BA345 #8ABB58", blades = "#78AC4A #B4DA78";

    public override string Name => "A Path to the Bench";
    internal override Hour Hour => Hour.Morning;
    internal override (Vector3, Vector3, float, float) Camera => (new(0.1f, 1.95f, 7.6f), new(-5, 0, 0), 50, 38);
    internal override Vector3? SharedCanPosition => new(1.1f, 0, 1.1f);

    public override IReadOnlyList<Place> Places { get; } =
    [
        new("bench", Spot.Ground, new(0, 0.05f, -4.6f), 0, new(1.9f, 1.4f, 0.9f)) { Shows = "slatted bench" },
        new("arch", Spot.Ground, new(0.05f, 0, -2.2f), 0, new(2.6f, 3, 1.3f)) { Shows = "climbing rose" },
        new("tree", Spot.Ground, new(3.7f, 0, -3.9f), 0, new(4.5f, 5, 4.5f)) { Shows = "Yoshino cherry" },
        new("left-border", Spot.Ground, new(-2.35f, 0, -1.2f), 0, new(1, 1.5f, 1)) { Shows = "foxglove", Copies = Border(1) },
        new("right-border", Spot.Ground, new(2.4f, 0, -1.1f), 0, new(1, 1.5f, 1)) { Shows = "peony", Copies = Border(2) },
        new("left-pot", Spot.Ground, new(-1.6f, 0, 2), 0, new(1.2f, 2, 1.2f)) { Shows = "potted geranium" },
        new("right-pot", Spot.Ground, new(1.75f, 0, 2.3f), 0, new(1.2f, 2, 1.2f)) { Shows = "potted lemon" },
        new("lawn-piece", Spot.Ground, new(-3.3f, 0, 1), 0, new(1.2f, 1.6f, 1.2f)) { Shows = "birdbath" },
        new("visitor", Spot.Animal, new(0.95f, 0, 3.6f), 0, new(0.5f, 0.5f, 0.5f)) { Shows = "rabbit" },
        new("air", Spot.Flying, new(-1.1f, 0.3f, 0.4f), 0, new(1.5f, 1, 1.5f)) { Shows = "butterflies" },
        new("seat-floor", Spot.Material, new(-0.25f, 0.05f, -4.4f), 0, new(2.3f, 0.1f, 2.3f)) { Shows = "sandstone flags", CoveredObjects = ["seat-floor"] },
    ];

    static Vector3[] Border(int seed)
    {
        var random = new Random(seed);
        return [.. Enumerable.Range(0, 7).Select(i => new Vector3((i % 2 - 0.5f) * 0.6f + random.Between(-0.1f, 0.1f), 0.05f, (i - 3) * 0.42f))];
    }

    static Vector3 StoneAt(int i, int count = 10)
    {
        float t = i / (count - 1f);
        return new(MathF.Sin(t * 3.1f) * 0.45f, 0, -3.1f + t * 8);
    }

    internal override void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Ground(lawn));
        bundle.PutGreenHills(new Hills(-84, 16, "#3A8A48 #5DAF3F") { Seed = 4 });
        for (int i = 0; i < 9; i++) bundle.Put(new Hedge(4) { Seed = 2 + i % 2 }, new(i * 3.9f - 15.6f, 0, -7.4f));
        bundle.Put(Models.Form("English oak"), new(-4.3f, 0, -4.8f), turn: 40, scale: 1.05f);
        var linden = new Tree { Leaves = "#5DAF3F #B4E068", Seed = 5 };
        bundle.Put(linden, new(-2.6f, 0, -11));
        bundle.Put(linden, new(2.5f, 0, -12.5f), turn: 80, scale: 1.1f);
        bundle.Put(linden, new(9.6f, 0, -6), turn: 130, scale: 1.1f);
        bundle.Put(Models.Form("apple tree"), new(-9.2f, 0, -3.6f));
        // Foreground that only tall pictures show.
        bundle.Put(Models.Form("daffodil"), new(-0.98f, 0, 4.75f));
        bundle.Put(Models.Form("oxeye daisy"), new(1.18f, 0, 4.7f), turn: 60, scale: 0.8f);
        bundle.Put(Models.Form("daffodil"), new(-1.75f, 0, 4.5f), turn: 140, scale: 0.9f);
        bundle.Put(Models.Form("bluebell"), new(1.85f, 0, 4.55f));
        bundle.Lay(new Floor("seat-floor", Coverings.Sandstone, 2.5f), new(0, 0, -4.5f));
        for (int i = 0; i < 10; i++) bundle.Put(new Slab("#A39478 #EFE2C8") { Seed = 20 + i }, StoneAt(i), turn: i * 37, scale: 0.8f + i * 0.02f);
        bundle.Put(new Bed(1.7f, 3.4f), new(-2.35f, 0, -1.2f));
        bundle.Put(new Bed(1.7f, 3.4f), new(2.4f, 0, -1.1f));
        bundle.Meadow(blades,
            static at => Vector3.DistanceSquared(at, new(0, 0, -4.5f)) > 1.6f
                && !IsInOval(at, -2.35f, -1.2f)
                && !IsInOval(at, 2.4f, -1.1f)
                && Enumerable.Range(0, 10).All(i => Vector3.DistanceSquared(StoneAt(i), at) > 0.16f));
    }

    internal override void HangBoughs(BundleBuilder bundle)
    {
        bundle.Put(new Overhang("#3F8A35 #A5DA5C"), new(-1.35f, 4.5f, 3.5f));
        bundle.Put(new Overhang("#3F8A35 #A5DA5C") { Seed = 2 }, new(1.9f, 5, 2.6f), turn: 190);
    }

    static bool IsInOval(Vector3 at, float x, float z) => (at.X - x) * (at.X - x) / 0.9f + (at.Z - z) * (at.Z - z) / 3.3f < 1;
}
