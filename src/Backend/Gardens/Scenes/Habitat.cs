using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Landscape in which the plants of a nursery region grow wild. It is only used for pictures.
public sealed class Habitat : Garden
{
    static readonly Predicate<Vector3> anywhere = static _ => true;

    readonly Hour hour;
    readonly string[] plants;
    readonly Action<BundleBuilder> layLand;

    Habitat(string name, Hour hour, Action<BundleBuilder> layLand, params string[] plants) =>
        (Name, this.hour, this.layLand, this.plants) = (name, hour, layLand, plants);

    public static new IReadOnlyList<Habitat> All { get; } =
    [
        new("Kentish Meadow", Hour.Morning, LayMeadow, "oxeye daisy", "field poppy", "cornflower", "foxglove", "purple coneflower"),
        new("High Alps", Hour.Noon with { HazeStart = 26, HazeDensity = 0.012f }, LayAlps, "gentian", "alpine aster", "lupin", "edelweiss", "Turk's cap lily"),
        new("Sonoran Spring", Hour.Dawn, LayDesert, "desert marigold", "gazania", "firecracker penstemon", "prickly poppy", "claret cup"),
        new(
            "Kyoto Hillside", Hour.Morning with { HazeStart = 14, HazeDensity = 0.03f }, LayHillside, "Japanese anemone", "hosta",
            "bearded iris", "hydrangea", "lily of the valley"),
        new("Rainforest Floor", Hour.Mist, LayRainforest, "flamingo flower", "canna", "bird of paradise", "torch ginger", "king's slipper"),
    ];

    public override string Name { get; }
    public override IReadOnlyList<Place> Places => [];
    internal override Hour Hour => hour;
    internal override (Vector3, Vector3, float, float) Camera => (new(0, 1.05f, 5.5f), new(-3, 0, 0), 42, 38);

    internal override void Lay(BundleBuilder bundle)
    {
        layLand(bundle);
        var random = new Random(11);
        // Each kind of plant grows in an area of its own, whose edges overlap with the next.
        for (int kind = 0; kind < plants.Length; kind++)
        {
            var form = Models.Form(plants[kind]);
            float middle = (kind - (plants.Length - 1) / 2f) * 1.9f, size = 0.62f / MathF.Max(0.35f, Models.Find(plants[kind]).Size.Y);
            for (int i = 0; i < 30; i++)
            {
                float z = 3.9f - i * 0.3f, spread = 1f + (3.9f - z) * 0.2f;
                bundle.Put(
                    form, new(middle * (1 + (3.9f - z) * 0.12f) + random.Between(-spread, spread), 0, z), turn: i * 137,
                    scale: MathF.Min(1.1f, size) * random.Between(0.85f, 1.15f));
            }
        }
    }

    static void LayMeadow(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#6BA345 #8ABB58"));
        bundle.PutHills(
            [new(-26, 3.2f, "#5DAF3F #9BD256") { Seed = 1 }, new(-44, 6.4f, "#3F8A35 #9BD256") { Seed = 2 }, new(-66, 11, "#3A8A48 #7CC05A") { Seed = 3 }],
            "#24613A #8CC656");
        bundle.PutClouds("#C9DCE4 #FDFDFA");
        foreach (var (x, z) in new[] { (-6.4f, -9f), (5.2f, -11), (10, -7) })
            bundle.Put(new Tree { Leaves = "#5DAF3F #B4E068", Seed = 5 }, new(x, 0, z), turn: x * 40);
        bundle.Meadow("#78AC4A #C8E08A", anywhere, count: 2400);
    }

    static void LayAlps(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#7FA654 #A9C878"));
        bundle.PutHills([new(-30, 4, "#5E8A4E #9CC27C") { Seed = 2, Fields = false }], "#1F4E3A #4E8A5C");
        bundle.PutHills([new(-58, 17, "#66788E #C8D4DE") { Seed = 3, Fields = false, Rugged = 0.5f },
            new(-84, 32, "#8296B0 #FFFFFF") { Seed = 5, Fields = false, Rugged = 0.62f }], null);
        bundle.PutClouds("#D4E2EA #FFFFFF");
        foreach (var (x, z, size) in new[] { (-7.2f, -8f, 1f), (-5.4f, -11, 0.8f), (6.8f, -9, 1.1f), (9, -7, 0.9f), (4.6f, -13, 0.8f) })
            bundle.Put(Models.Form("Norway spruce"), new(x, 0, z), turn: x * 40, scale: size);
        foreach (var (x, z, size) in new[] { (-2.6f, 0.6f, 0.5f), (3.3f, -1.8f, 0.7f), (-4.2f, -3, 0.8f), (1.2f, -4.4f, 0.5f) })
            bundle.Put(new Rocks { Size = size, Stone = "#8A8F92 #DCDDD6", Seed = (int)(size * 10) }, new(x, -0.04f, z), turn: x * 50);
        bundle.Meadow("#7E9E4E #CFE09A", anywhere, count: 1700);
    }

    static void LayDesert(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#C58E66 #E4B58C") { Waves = 0.05f }, new(0, -0.035f, 0));
        bundle.PutHills(
            [new(-38, 3.2f, "#A8624A #DC9C78") { Seed = 1, Fields = false }, new(-62, 9, "#98587A #D8929A") { Seed = 5, Fields = false, Rugged = 0.2f }],
            null);
        bundle.PutClouds("#F2AEB8 #FFE6DC");
        foreach (var (x, z, size) in new[] { (-17f, -44f, 4.4f), (12, -52, 5.4f) }) bundle.Put(new Mesa { Seed = (int)size }, new(x, 0, z), scale: size);
        foreach (var (x, z, arms) in new[] { (-4.9f, -5f, 3), (5.3f, -7, 2), (1.4f, -13, 2), (-9, -11, 1) })
            bundle.Put(new Cactus { Height = 3, Thick = 0.25f, Arms = arms, Seed = arms }, new(x, -0.05f, z), turn: x * 70, scale: 1.1f);
        foreach (var (x, z, size) in new[] { (-2.8f, -1f, 0.5f), (3.6f, -0.4f, 0.6f), (0.6f, -4, 0.7f) })
            bundle.Put(new Rocks { Size = size, Stone = "#A8623E #E8B084", Seed = (int)(size * 10) }, new(x, -0.04f, z), turn: x * 50);
    }

    static void LayHillside(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#5E8A48 #92B86A"));
        bundle.PutHills(
            [new(-28, 7, "#3F7A4E #86B478") { Seed = 3, Fields = false }, new(-48, 14, "#5A8A7E #A8CCBC") { Seed = 6, Fields = false }], "#2A5A3E #6EA06A");
        foreach (var (tree, x, z, size) in new[]
        {
            ("Yoshino cherry", -5.2f, -6f, 1f), ("Japanese maple", 4.6f, -5, 1), ("Yoshino cherry", 8.2f, -9, 1.1f),
            ("Japanese maple", -9.4f, -9, 1.1f), ("Yoshino cherry", 0.6f, -13, 1),
        })
            bundle.Put(Models.Form(tree), new(x, 0, z), turn: x * 40, scale: size);
        foreach (float x in (ReadOnlySpan<float>)[-2.6f, 2.4f]) bundle.Put(Models.Form("stone lantern"), new(x, 0, -2.2f), turn: x * 20);
        bundle.Meadow("#5E9A48 #A8D07A", anywhere, count: 1500, daisies: false);
    }

    static void LayRainforest(BundleBuilder bundle)
    {
        bundle.Lay(new Ground("#3F6A34 #6E9A4A"));
        bundle.PutHills(
            [new(-24, 5.5f, "#1F5A38 #6CB052") { Seed = 2, Fields = false }, new(-40, 11, "#2F6E4C #8EC47A") { Seed = 4, Fields = false }],
            "#1F5A38 #86C060");
        foreach (var (x, z, lean) in new[] { (-4.6f, -5f, 0.7f), (4.4f, -6, -0.6f), (-1.8f, -9, 0.5f), (2.2f, -10, 0.3f), (8, -4, 0.6f), (-8.4f, -3.6f, 0.4f) })
            bundle.Put(new Palm { Trunk = 3.8f, Lean = lean, Fronds = 17, Length = 1.8f, Leaves = "#2A7440 #9CCF5E" }, new(x, 0, z), turn: x * 80, scale: 1.1f);
        foreach (var (x, z) in new[] { (-3.2f, -2.4f), (3.4f, -2.6f), (0, -4.6f), (-5.6f, -1), (5.8f, -1.2f) })
            bundle.Put(
                new Palm { Trunk = 0.2f, Lean = 0, Fronds = 13, Length = 1.1f, Rise = 1.1f, Bend = 1.5f, Feather = 0.25f, Leaves = "#1F6638 #7EBE52" },
                new(x, -0.05f, z), turn: x * 60);
        bundle.Meadow("#4E8A38 #A8D468", anywhere, count: 900, daisies: false);
    }
}
