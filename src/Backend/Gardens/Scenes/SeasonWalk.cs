using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Path below flowering arches, in the style of a season. It is only used for pictures of the season pass.
public sealed class SeasonWalk : Garden
{
    static readonly Climber arch = new() { Wide = 1.35f, Height = 3.1f, Count = 110, Dense = 1.2f };

    readonly Climber climber;
    readonly Hour hour;
    readonly ColorRamp ground;
    readonly string tree;
    readonly string[] border;

    SeasonWalk(string name, Climber climber, Hour hour, ColorRamp ground, string tree, params string[] border) =>
        (Name, this.climber, this.hour, this.ground, this.tree, this.border) = (
            name, climber, hour with { HazeStart = 7, HazeDensity = 0.05f }, ground, tree, border);

    public static new IReadOnlyList<SeasonWalk> All { get; } =
    [
        new(
            "Quiet Snow",
            arch with { Leaves = "#9FB8C8 #FFFFFF", Blossom = new Star { Petals = "#DCE8F2 #FFFFFF", Size = 0.09f } },
            Hour.Mist with { Zenith = Color.Parse("#A9C4DC"), Horizon = Color.Parse("#F1F4F8") },
            "#DCE6EE #FFFFFF", "Norway spruce", "snowdrop", "fountain grass", "snowdrop"),
        new(
            "Camellia Days",
            arch with { Leaves = "#1F5A34 #6FAE5A", Blossom = new Rose { Petals = "#B3203F #F27A8C", Size = 0.11f } },
            Hour.Mist, "#7FA06A #A9C486", "silver birch", "cyclamen", "snowdrop", "crocus"),
        new(
            "First Blossom",
            arch with { Leaves = "#DB8298 #FFDCE3", Dense = 1.5f, Blossom = new Star { Petals = "#F2A6BA #FFF2F5", Size = 0.09f } },
            Hour.Morning, "#6BA345 #9CC868", "Yoshino cherry", "daffodil", "crocus", "tulip"),
        new(
            "Tulip Regatta", arch with { Blossom = new Tulip { Petals = "#E8A41E #FFE27A", Size = 0.1f } }, Hour.Noon, "#6BA345 #9CC868",
            "star magnolia", "tulip", "daffodil", "tulip"),
        new(
            "Violet Walk",
            arch with
            {
                Wood = "#6E5240 #9A7A5E", Leaves = "#5C8F3E #B4D872", Hangs = true,
                Blossom = new Spike { Petals = "#7A5AC0 #D2BCFA", Count = 12, Length = 3.4f, Size = 0.1f },
            },
            Hour.Morning, "#6BA345 #8ABB58", "Yoshino cherry", "ornamental onion", "foxglove", "peony"),
        new(
            "Rose Hour", arch with { Blossom = new Rose { Petals = "#E0668C #FBD3DC", Size = 0.1f } }, Hour.Golden, "#6BA345 #9CC868",
            "apple tree", "peony", "delphinium", "foxglove"),
        new(
            "Lotus Nights",
            arch with { Leaves = "#2A6A5A #7CC6A0", Blossom = new Star { Petals = "#9CB8F8 #F2F6FF", Size = 0.11f } },
            Hour.Dusk with { Lamplight = 0.5f, SunPower = 1.1f },
            "#4E8A58 #86BE7C", "weeping willow", "hydrangea", "bearded iris", "hydrangea"),
        new(
            "Sunflower Fair",
            arch with { Blossom = new Daisy { Petals = "#F0A81E #FFE25A", Heart = "#4A2E1E #8A5A34", HeartSize = 0.4f, Count = 14, Size = 0.13f } },
            Hour.Golden, "#8AA84A #C2CC70", "English oak", "sunflower", "black-eyed Susan", "cornflower"),
        new(
            "Grape Harvest",
            arch with
            {
                Leaves = "#5F8A2E #D8D862", Leaf = 0.11f, Hangs = true, Count = 70,
                Blossom = new Club { Petals = "#4A2A6E #9C78C8", Size = 0.085f },
            },
            Hour.Golden, "#8A9E4A #BCC26A", "apple tree", "dahlia", "Japanese anemone", "purple coneflower"),
        new(
            "Pumpkin Weeks",
            arch with { Leaves = "#B0481E #F5B050", Blossom = new Fruit { Petals = "#B9302F #F2674C", Size = 0.05f } },
            Hour.Golden, "#8A8E3E #C8B45E", "sugar maple", "dahlia", "fountain grass", "Japanese anemone"),
        new(
            "Lantern Weeks",
            arch with { Leaves = "#8C2333 #E8604C", Blossom = new Star { Petals = "#F2A03A #FFE0A0", Size = 0.07f } },
            Hour.Dusk with { SunPower = 1.1f },
            "#6E7A48 #A89E62", "Japanese maple", "pampas grass", "stonecrop", "fountain grass"),
        new(
            "Candle Fir",
            arch with { Leaves = "#1F5A3E #6CA87C", Leaf = 0.09f, Blossom = new Fruit { Petals = "#C2203A #FF7A7A", Size = 0.05f } },
            Hour.Dusk with { Zenith = Color.Parse("#5E7AB8"), SunPower = 1.1f },
            "#C4D4E4 #FFFFFF", "Norway spruce", "cyclamen", "boxwood", "snowdrop"),
        new(
            "Welcome", arch with { Blossom = new Rose { Petals = "#E8C49A #FFF6E2", Size = 0.095f } }, Hour.Morning, "#6BA345 #9CC868",
            "apple tree", "oxeye daisy", "English lavender", "field poppy"),
    ];

    /// Blossom of the season, which its other pictures show, too.
    internal Blossom Blossom => climber.Blossom!;

    /// Whether the blossoms hang in clusters.
    internal bool HasHangingBlossoms => climber.Hangs;

    public override string Name { get; }
    public override IReadOnlyList<Place> Places => [];
    internal override Hour Hour => hour;
    internal override (Vector3, Vector3, float, float) Camera => (new(0, 1.7f, 5.6f), new(1, 0, 0), 52, 30);

    internal override void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Ground(ground));
        bundle.PutHills([new(-30, 3.4f, ground) { Seed = 1 }, new(-44, 6.4f, "#3F8A35 #9BD256") { Seed = 2 }], "#24613A #8CC656");
        bundle.PutClouds("#E9DCE4 #FFFFFF");
        for (int i = 0; i < 4; i++) bundle.Put(climber with { Seed = i + 1 }, new(0, 0, 2.4f - i * 2.3f));
        for (int i = 0; i < 11; i++)
            bundle.Put(new Slab("#A39478 #EFE2C8") { Seed = 20 + i }, new(MathF.Sin(i * 1.3f) * 0.12f, 0, 4.6f - i * 1.02f), turn: i * 37, scale: 0.95f);
        for (int i = 0; i < 9; i++)
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                bundle.Put(Models.Form(border[i % border.Length]), new(side * (1.95f + i % 2 * 0.3f), 0, 3 - i * 1.1f), turn: i * 50);
        bundle.Put(Models.Form(tree), new(-5.5f, 0, -9));
        bundle.Put(Models.Form(tree), new(5.2f, 0, -8), turn: 120);
        if (climber.Leaves.High.Luminance < 0.9f) bundle.Meadow(ground, static at => MathF.Abs(at.X) > 0.6f, count: 1000);
    }
}
