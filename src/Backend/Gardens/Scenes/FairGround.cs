using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Lawn of a fair, either empty or with the celebration around the grand prize once all topiaries have grown. It is only used for pictures.
public sealed class FairGround : Garden
{
    readonly Hour hour;
    readonly string tree, other, prize;
    readonly ColorRamp grass;
    readonly string[] border, animals;

    FairGround(string name, Hour hour, ColorRamp grass, string tree, string other, string prize, string[] border, params string[] animals) =>
        (Name, this.hour, this.grass, this.tree, this.other, this.prize, this.border, this.animals) = (name, hour, grass, tree, other, prize, border, animals);

    public static new IReadOnlyList<FairGround> All { get; } =
    [
        new(
            "The Topiary Fair",
            Hour.Morning with
            {
                SunAngles = new(-44, 330, 0), HazeStart = 8, HazeDensity = 0.04f,
                Zenith = Color.Parse("#86C6EA"), Horizon = Color.Parse("#E6F2EA"),
            },
            "#6BA345 #8ABB58", "English oak", "Yoshino cherry", "peacock in bloom",
            ["garden rose", "delphinium", "hydrangea", "oxeye daisy"],
            "rabbit", "elephant", "swan"),
        new("The Woodland Ball", Hour.Golden with { SunAngles = new(-38, 328, 0), HazeStart = 8, HazeDensity = 0.04f },
            "#8A8E3E #C8B45E", "sugar maple", "Japanese maple", "stag in bloom",
            ["dahlia", "Japanese anemone", "pampas grass", "stonecrop"], "owl", "bear", "fox"),
        new(
            "The Deep Green Sea",
            Hour.Morning with
            {
                SunAngles = new(-46, 330, 0), HazeStart = 7, HazeDensity = 0.05f,
                Zenith = Color.Parse("#6AC0D8"), Horizon = Color.Parse("#DDF4F2"),
            },
            "#4E9A6A #8CCB94", "weeping willow", "star magnolia", "whale in bloom",
            ["hydrangea", "bearded iris", "ornamental onion", "cornflower"],
            "turtle", "octopus", "seahorse"),
    ];

    public override string Name { get; }
    public override IReadOnlyList<Place> Places => [];

    /// Whether the scene shows the celebration.
    public bool IsWon { get; private init; }

    public FairGround Won => new(
        Name,
        Hour.Golden with
        {
            SunAngles = new(-32, 322, 0),
            SunPower = 1.9f,
            HazeStart = 9,
            HazeDensity = 0.035f,
            Horizon = Color.Parse("#FFE9C4"),
            Zenith = Color.Parse("#9CCBE0"),
            Glow = Color.Parse("#FFD690C0"),
        },
        grass, tree, other, prize, border, animals)
    {
        IsWon = true,
    };

    internal override Hour Hour => hour;
    internal override (Vector3, Vector3, float, float) Camera => IsWon
        ? (new(0, 2.5f, 10), new(-6.6f, 0, 0), 34.5f, 22)
        : (new(0, 1.6f, 7), new(-3, 0, 0), 44, 28);

    internal override void Lay(BundleBuilder bundle)
    {
        bundle.Lay(new Ground(grass));
        bundle.PutHills(
            [
                new(-30, 3.4f, grass) { Seed = 1 },
                new(-44, 6.4f, ColorRamp.Mix(grass, "#3F8A35 #9BD256", 0.5f)) { Seed = 2 },
                new(-62, 10.5f, ColorRamp.Mix(grass, "#3A8A48 #5DAF3F", 0.7f)) { Seed = 3 },
            ],
            "#24613A #8CC656");
        bundle.PutClouds(IsWon ? "#F2C4A4 #FFF4E0" : "#C9DCE4 #FDFDFA");
        bundle.Put(Models.Form(other), new(IsWon ? 4.5f : 3.9f, 0, -8));
        bundle.Put(Models.Form(IsWon ? other : tree), new(IsWon ? -4.4f : -3.6f, 0, IsWon ? -7.5f : -9), turn: 70);
        if (IsWon) PutCelebration(bundle);
        bundle.Meadow(ColorRamp.Mix(grass, "#86AC4A #C4DA78", 0.5f), at => !IsWon || at.X * at.X + (at.Z + 0.6f) * (at.Z + 0.6f) > 1, count: 1200);
    }

    void PutCelebration(BundleBuilder bundle)
    {
        for (int i = 0; i < 5; i++)
            bundle.Put(
                new Hedge(4) { Seed = 2 + i % 2, Height = 1.5f, Leaves = ColorRamp.Mix(grass, "#1F5A30 #73A949", 0.75f) }, new(i * 3.9f - 7.8f, 0, -5.2f));
        bundle.Put(
            new Vessel
            {
                Profile = [(0.9f, 0), (0.9f, 0.1f), (0.72f, 0.14f), (0.66f, 0.2f), (0.66f, 0.5f), (0.78f, 0.58f), (0.8f, 0.66f), (0, 0.66f)],
                Tone = MaterialColors.Limestone, Size = 1, Sides = 28,
            },
            new(0, 0, -0.6f));
        bundle.Put(Models.Form(prize), new(0, 0.62f, -0.6f), scale: 2.3f / Models.Find(prize).Size.Y);
        float[] across = [-1.34f, 0.02f, 1.32f], forward = [1.3f, 1.75f, 1.3f];
        for (int i = 0; i < animals.Length; i++)
            bundle.Put(Menagerie.All[animals[i]], new(across[i], 0, forward[i]), Menagerie.All[animals[i]].Turn - across[i] * 8, 0.77f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            for (int i = 0; i < border.Length; i++)
                bundle.Put(Models.Form(border[i]), new(side * (2.3f - i % 2 * 0.3f), 0, 0.9f - i * 0.8f), turn: i * 60 * side, scale: 1.05f);
    }
}
