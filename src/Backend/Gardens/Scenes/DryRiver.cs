using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Dry riverbed in Sonora at dawn, between boulders and cacti.
sealed class DryRiver : Garden
{
    const float Sway = 0.75f;

    static readonly ColorRamp sandstone = "#9C5A3C #E6AC82";

    public override string Name => "Dry River";
    internal override Hour Hour => Hour.Dawn with
    {
        SunAngles = new(-26, 316, 0),
        SunColor = Color.Parse("#FFC496"),
        Horizon = Color.Parse("#FFD2BC"),
        Zenith = Color.Parse("#A49AD0"),
        Glow = Color.Parse("#FFE2B4C8"),
        SkyLight = new(0.52f, 0.50f, 0.68f),
        GroundLight = new(0.42f, 0.31f, 0.25f),
        HazeStart = 15,
        HazeDensity = 0.026f,
    };
    internal override (Vector3, Vector3, float, float) Camera => (new(0.3f, 2.1f, 7.6f), new(-6, 0, 0), 50, 39);

    public override IReadOnlyList<Place> Places { get; } =
    [
        new("giant", Spot.Ground, new(-2.7f, -0.06f, -2.6f), 20, new(2, 4.5f, 2)) { Shows = "saguaro" },
        new("tree", Spot.Ground, new(3.5f, 0, -3.8f), 0, new(4.5f, 4.5f, 4.5f)) { Shows = "palo verde" },
        new("bench", Spot.Ground, new(1.9f, 0.05f, -1.35f), -38, new(1.9f, 1.2f, 1)) { Shows = "stone bench" },
        new("barrels", Spot.Ground, new(-2.35f, 0, 1.5f), 15, new(1.9f, 1.2f, 1.9f)) { Shows = "golden barrel" },
        new("agaves", Spot.Ground, new(3.15f, 0, 1.2f), 0, new(1.4f, 2, 1.4f))
        {
            Shows = "agave", Copies = [new(-0.5f, 0, -0.4f), new(0.55f, 0, 0.1f), new(-0.2f, 0, 0.7f)],
        },
        new("rock", Spot.Ground, new(-1.75f, 0, -0.5f), 30, new(1.9f, 1.6f, 1.9f)) { Shows = "boulder", Variant = "sandstone" },
        new("far-bank", Spot.Ground, new(-0.9f, -0.04f, -5), 0, new(1.6f, 2, 1.6f))
        {
            Shows = "prickly pear", Copies = [new(-1.5f, 0, 0.1f), new(3.6f, 0, -0.7f)],
        },
        new("ground-cover", Spot.Cover, new(2.85f, -0.02f, 3.55f), 0, new(1, 0.4f, 1)) { Shows = "ice plant",
            Copies = [new(-0.35f, 0, 0), new(0.25f, 0, -0.3f), new(0.35f, 0, 0.35f), new(0.8f, 0, 0)] },
        new("fire", Spot.Ground, new(0.65f, 0, -3.7f), 0, new(1.5f, 1.2f, 1.5f)) { Shows = "ring of stones" },
        new("surprise", Spot.Ground, new(-3.6f, 0, 0.4f), 0, new(1, 1.9f, 1)) { Shows = "cairn" },
        new("visitor", Spot.Animal, new(-1.15f, -0.02f, 3.25f), 40, new(0.6f, 0.6f, 0.6f)) { Shows = "tortoise" },
        new("riverbed", Spot.Material, DryRiverbed.At(0, Sway), 0, new(2.1f, 0.1f, 2.1f)) { Shows = "pale gravel", CoveredObjects = ["river"] },
    ];

    internal override void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#C58E66 #E4B58C") { Waves = 0.05f }, new(0, -0.035f, 0));
        bundle.PutHills(
            [
                new(-38, 3.2f, "#A8624A #DC9C78") { Seed = 1, Fields = false },
                new(-58, 8, "#98587A #D8929A") { Seed = 5, Fields = false, Rugged = 0.16f },
                new(-84, 15, "#8A6CA0 #CDA6C4") { Seed = 3, Fields = false, Rugged = 0.3f },
            ],
            null);
        bundle.PutClouds("#F2AEB8 #FFE6DC");
        foreach (var (x, z, size) in new[] { (-17f, -44f, 4.4f), (12, -52, 5.4f), (27, -46, 3.6f), (-34, -50, 5) })
            bundle.Put(new Mesa { Seed = (int)size }, new(x, 0, z), turn: x * 9, scale: size);
        bundle.Lay(new DryRiverbed("river", Coverings.Gravel, 2.1f, Sway));
        var random = new Random(5);
        for (int i = 0; i < 46; i++)
        {
            float z = 6.4f - i / 2 * 0.62f, side = i % 2 * 2 - 1;
            var rock = new Rocks { Stone = i % 3 == 0 ? MaterialColors.Limestone : sandstone, Size = random.Between(0.1f, 0.26f), Seed = i % 7 + 1 };
            var at = DryRiverbed.At(z, Sway) + new Vector3(side * random.Between(1.08f, 1.3f), 0, 0);
            if (Vector3.Distance(at, Places.First(static place => place.Name == "fire").At) > 0.85f) bundle.Put(rock, at, turn: i * 61);
        }
        foreach (var (x, z, size, seed) in new[] { (-4.9f, -2.2f, 0.95f, 3), (5.1f, -0.9f, 0.8f, 4), (4.6f, 2.2f, 0.5f, 5), (-5.4f, 2, 0.7f, 6) })
            bundle.Put(new Rocks { Stone = sandstone, Size = size, Seed = seed }, new(x, 0, z), turn: x * 40);
        var saguaro = new Cactus { Height = 3, Thick = 0.25f };
        foreach (var (x, z, arms, scale) in new[]
        {
            (-6.6f, -6.2f, 3, 1.25f), (-3.9f, -11.5f, 2, 1.3f), (5.9f, -8.6f, 2, 1.2f), (1.3f, -15, 3, 1.4f),
            (9.4f, -4.4f, 3, 1.25f), (-10.5f, -2.4f, 2, 1.2f), (12.5f, -14, 1, 1.4f), (-13, -13, 2, 1.4f),
        })
            bundle.Put(saguaro with { Arms = arms, Seed = arms }, new(x, -0.05f, z), turn: x * 70, scale: scale);
        foreach (var (x, z) in new[] { (-5.9f, 0), (4.2f, -6), (-2.2f, -7.6f), (6.6f, 1.4f), (-7.4f, -3.6f), (3.9f, 3.6f), (-4.1f, 3.9f) })
            bundle.Put(new Grass { Height = 0.42f, Count = 40, Blades = "#A8924E #ECD99A", Bend = 1.1f }, new(x, -0.03f, z), turn: x * 90);
        // Beds and paving below some of the slots.
        bundle.Put(new Bed(2, 1.9f) { Earth = "#B07A52 #D9A67C", Edge = sandstone }, new(-2.35f, -0.01f, 1.5f));
        bundle.Put(new Bed(2.5f, 2.5f) { Earth = "#B07A52 #D9A67C", Edge = sandstone }, new(3.15f, -0.01f, 1.3f));
        bundle.Lay(new Floor("seat", Coverings.Sandstone, 2.2f, High: 0.05f), new(1.95f, 0, -1.3f));
        bundle.Scatter(
            new GroundLitter("#A86A48 #D89A74", "#D8B490 #F2D8B8") { Size = 0.035f }, 420, static at =>
                MathF.Abs(at.X - DryRiverbed.At(at.Z, Sway).X) > 1.2f, wide: 7);
        // Foreground that only tall pictures show.
        bundle.Put(Models.Form("agave"), new(-1.35f, 0, 4.6f), scale: 0.7f);
        bundle.Put(Models.Form("desert marigold"), new(1.75f, 0, 4.7f), scale: 0.9f);
    }

    internal override void HangBoughs(BundleBuilder bundle) => bundle.Put(new Overhang("#7E8A2E #E2D45A"), new(-1.35f, 4.7f, 3.3f));
}
