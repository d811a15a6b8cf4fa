using Stage;

namespace Hollyrest.Backend.Gardens;

/// Makes the pictures of the season pass: the vine that grows with every submitted garden, the beam that it hangs from, and their flowers.
static class SeasonArtwork
{
    /// Width of the vine's picture in metres.
    const float Wide = 1;

    static readonly Clematis large = new() { Petals = "#C9406A #FFB4C8", Count = 8, Size = 0.92f };

    /// Draws one repeat of the vine, which the game tiles vertically.
    public static Task<byte[]> DrawVine(SeasonWalk season) => DrawRound(new Vine { Small = MakeSmallBlossom(season) });
    public static Task<byte[]> DrawRope() => DrawRound(new Vine { IsBare = true });
    static Task<byte[]> DrawRound(Vine vine) => OrthographicPictures.Take(vine, new(0, -1.5f * Vine.Round), new(Wide, Vine.Round), 360);

    public static Task<byte[]> DrawBeam(SeasonWalk season) =>
        OrthographicPictures.Take(
            new LeafyBeam(4.3f, MakeSmallBlossom(season), season.HasHangingBlossoms ? season.Blossom : null), new(0, -0.24f), new(4.1f, 1.64f), 800);

    /// Returns the flower for single places on the vine. Blossoms that hang in clusters would look lost there, so a clematis of the same colour replaces them.
    static Blossom MakeSmallBlossom(SeasonWalk season) =>
        season.HasHangingBlossoms ? new Clematis { Petals = season.Blossom.Petals, Size = 0.085f, Count = 5 } : season.Blossom;

    public static Task<byte[]> DrawMarker() => OrthographicPictures.Take(new OpenFlower(large, HasLeaves: true), default, new(2.3f), 360);
    public static Task<byte[]> DrawFlower(SeasonWalk season) =>
        OrthographicPictures.Take(new OpenFlower(new Clematis { Petals = season.Blossom.Petals, Size = 1 }, HasLeaves: false), default, new(2.3f), 200);

    /// Makes the island that shows the rewards of the season pass, with the season's own item in the middle.
    public static Bundle MakeIsland(string keepsake)
    {
        var bundle = new BundleBuilder(keepsake);
        float size = 3.1f / MathF.Max(Models.Find(keepsake).Size.Y, Models.Find(keepsake).Size.X);
        bundle.Put(new Island { Radius = 2.25f, Turf = "#3F7F34 #86BE56" });
        bundle.Put(Models.Form(keepsake), new(0, 0.1f, -0.45f), scale: MathF.Min(1.35f, size));
        bundle.Put(Models.Form("present", "rose"), new(-1.15f, 0.1f, 0.1f), turn: 20, scale: 0.6f);
        bundle.Put(Models.Form("gem", "crate"), new(-0.85f, 0.1f, 1.05f), turn: 18, scale: 0.85f);
        bundle.Put(Models.Form("coin", "pot"), new(1.15f, 0.1f, 0.85f), scale: 1.05f);
        bundle.Put(new Carton(), new(0.15f, 0.1f, 1.35f), turn: -6, scale: 0.7f);
        bundle.Put(Models.Form("present", "teal"), new(1.6f, 0.1f, 0.1f), turn: -15, scale: 0.45f);
        foreach (var (plant, x, z, scale) in new[]
        {
            ("ornamental onion", -1.75f, 0.3f, 0.9f), ("peony", -1.5f, -0.75f, 0.9f), ("foxglove", 1.6f, -0.75f, 0.9f),
            ("oxeye daisy", -1.75f, 0.95f, 0.6f), ("pansy", 1.75f, 1.05f, 1f),
        })
            bundle.Put(Models.Form(plant), new(x, 0.1f, z), turn: x * 40, scale: scale);
        bundle.Put(Models.Form("rabbit", "white"), new(-0.3f, 0.1f, 1.8f), turn: 25);
        return bundle.Pack();
    }
}
