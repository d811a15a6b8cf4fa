using Stage;

namespace Hollyrest.Backend.Gardens;

/// What leads through a season: the vine that grows with every garden, and what is on it.
static class SeasonPieces
{
    /// Metres; they become as many units of the screen wherever the pieces meet.
    const float Wide = 1;

    static readonly Clematis large = new() { Petals = "#C9406A #FFB4C8", Count = 8, Size = 0.92f };

    /// One round of it: more of the same goes below.
    public static Task<byte[]> DrawVine(SeasonWalk season) => DrawRound(new Vine { Small = MakeSmall(season) });
    public static Task<byte[]> DrawRope() => DrawRound(new Vine { IsBare = true });
    static Task<byte[]> DrawRound(Vine vine) => Cutouts.Take(vine, new(0, -1.5f * Vine.Round), new(Wide, Vine.Round), 360);

    public static Task<byte[]> DrawBeam(SeasonWalk season) =>
        Cutouts.Take(new LeafyBeam(4.3f, MakeSmall(season), season.Hangs ? season.Blossom : null), new(0, -0.24f), new(4.1f, 1.64f), 800);

    /// What hangs in clusters would look lost by itself.
    static Blossom MakeSmall(SeasonWalk season) => season.Hangs ? new Clematis { Petals = season.Blossom.Petals, Size = 0.085f, Count = 5 } : season.Blossom;

    public static Task<byte[]> DrawMarker() => Cutouts.Take(new OpenFlower(large, HasLeaves: true), default, new(2.3f), 360);
    public static Task<byte[]> DrawFlower(SeasonWalk season) =>
        Cutouts.Take(new OpenFlower(new Clematis { Petals = season.Blossom.Petals, Size = 1 }, HasLeaves: false), default, new(2.3f), 200);

    /// What the pass brings, on an island with the season's own thing.
    public static Bundle MakeIsland(string keepsake)
    {
        var plot = new Plot(keepsake);
        float size = 3.1f / MathF.Max(Models.Find(keepsake).Size.Y, Models.Find(keepsake).Size.X);
        plot.Put(new Island { Radius = 2.25f, Turf = "#3F7F34 #86BE56" });
        plot.Put(Models.Form(keepsake), new(0, 0.1f, -0.45f), scale: MathF.Min(1.35f, size));
        plot.Put(Models.Form("present", "rose"), new(-1.15f, 0.1f, 0.1f), turn: 20, scale: 0.6f);
        plot.Put(Models.Form("gem", "crate"), new(-0.85f, 0.1f, 1.05f), turn: 18, scale: 0.85f);
        plot.Put(Models.Form("coin", "pot"), new(1.15f, 0.1f, 0.85f), scale: 1.05f);
        plot.Put(new Carton(), new(0.15f, 0.1f, 1.35f), turn: -6, scale: 0.7f);
        plot.Put(Models.Form("present", "teal"), new(1.6f, 0.1f, 0.1f), turn: -15, scale: 0.45f);
        foreach (var (plant, x, z, scale) in new[]
        {
            ("ornamental onion", -1.75f, 0.3f, 0.9f), ("peony", -1.5f, -0.75f, 0.9f), ("foxglove", 1.6f, -0.75f, 0.9f),
            ("oxeye daisy", -1.75f, 0.95f, 0.6f), ("pansy", 1.75f, 1.05f, 1f),
        })
            plot.Put(Models.Form(plant), new(x, 0.1f, z), turn: x * 40, scale: scale);
        plot.Put(Models.Form("rabbit", "white"), new(-0.3f, 0.1f, 1.8f), turn: 25);
        return plot.Pack();
    }
}
