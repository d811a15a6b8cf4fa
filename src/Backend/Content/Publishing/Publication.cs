using System.Diagnostics;
using System.Text.Json;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Gardens;
using SharedModel;
using Stage;

namespace Hollyrest.Backend.Content;

/// Everything that the game downloads: the tables with its texts, and the pictures, models and sounds that they name.
public sealed class Publication
{
    /// Pause after each less urgent file that is generated ahead of requests, as a multiple of the time that it took.
    const int Pause = 3;

    readonly GeneratedFileCache cache;

    public Publication(string folder)
    {
        string kept = Folder = Path.Combine(folder, Edition.Name);
        cache = new(kept);
        foreach (var asset in Assets.All.Values)
        {
            string whole = PathOf(asset);
            cache.Add(whole, asset.Make);
            foreach (int size in asset.Sizes)
                cache.Add(PathOf(asset, $"{size}/"), async () => Shrink(await File.ReadAllBytesAsync((await cache.Find(whole))!), size));
        }
        // Files of the tutorial, which are published unchanged.
        foreach (string file in GetType().Assembly.GetManifestResourceNames().Where(static name => name.StartsWith("nuf/"))) cache.Add(file, () => Read(file));
        cache.Add("game_data/commonBundles.json",
            static () => Task.FromResult(JsonSerializer.SerializeToUtf8Bytes(new { list = new[] { Assets.Path($"gardens/{Garden.SharedCanName}") } })));
        // The game asks for this one by its name.
        cache.Add("2021/images/UI/elitetagsquare/elitetagsquare.and",
            static () => Task.FromResult(new Bundle("picture").Add("picture.png", ElitePicture.Draw()).ToBytes()));
        DeleteOldVersions(folder, kept);
    }

    /// Folder for this version of the content. Other versions are deleted at the start.
    public string Folder { get; }

    static string PathOf(Asset asset, string size = "") => $"2021/{Edition.Name}/{asset.Address}/{size}{asset.Address.Split('/')[^1]}.{asset.Ending}";

    static void DeleteOldVersions(string folder, string kept)
    {
        if (!Directory.Exists(folder)) return;
        foreach (string old in Directory.GetDirectories(folder).Where(old => old != kept))
            try { Directory.Delete(old, recursive: true); }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Output.Info($"Old content stays for now: {exception.Message}");
            }
    }

    static async Task<byte[]> Read(string resource)
    {
        await using var stream = typeof(Publication).Assembly.GetManifestResourceStream(resource)!;
        byte[] bytes = new byte[stream.Length];
        await stream.ReadExactlyAsync(bytes);
        return bytes;
    }

    static byte[] Shrink(byte[] bundle, int size)
    {
        var opened = Bundle.OpenNow(new MemoryStream(bundle), "picture");
        using var picture = (Picture)opened.LoadNow(opened.Names[0])!;
        using var small = picture.Resize(size, size * picture.Height / picture.Width);
        return new Bundle("picture").Add("picture.png", small.ToPng()).ToBytes();
    }

    /// Generates all content ahead of requests. A request doesn't have to wait until this has ended.
    public Task MakeAll(DateTime now, CancellationToken end)
    {
        Announce("", now);
        // Both run in parallel, because the second one begins with the tables, which need no rendering.
        return Task.WhenAll(Make(GetFirstSeenPictures(now), pause: 0, end), Make(Paths, Pause, end));
    }

    async Task Make(IEnumerable<string> paths, int pause, CancellationToken end)
    {
        foreach (string path in paths)
        {
            if (end.IsCancellationRequested) return;
            long begun = Stopwatch.GetTimestamp();
            try { await cache.Find(path); }
            catch (Exception exception)
            {
                Output.Exception(exception, $"{path} can't be made");
                return;
            }
            // Software rendering: without a graphics card, these pictures are drawn by the processors that the game needs for its own frames.
            if (Turn(path) > 1) await Task.Delay(Stopwatch.GetElapsedTime(begun) * pause, end).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// Pictures that players see first: of the first tutorial gardens, of today's gardens, and of the trees that fit into the first garden.
    internal static IEnumerable<string> GetFirstSeenPictures(DateTime now)
    {
        const int Beginnings = 2;
        var gardens = Challenge.OfTutorial.Take(Beginnings)
            .Concat(Calendar.Between(now, now).OrderBy(static challenge => (challenge.Level, challenge.Until)))
            .Select(static challenge => $"gardens/{challenge.Setting.Slug}-picture");
        var trees = Items.All.Where(static item => Admission.CanPlace(item, Category.LargePlant, Setting.All[0].Climate))
            .Select(static item => $"things/{item.Slug}");
        return gardens.Concat(trees).Distinct().Select(static address => PathOf(Assets.All[address]));
    }

    /// Files in the order in which they are generated. Playable content comes first, large pictures last, as requests for small files have to wait for them.
    internal IEnumerable<string> Paths => cache.Paths.OrderBy(static path => Turn(path)).ThenBy(static path => path, StringComparer.Ordinal);

    static int Turn(string path) =>
        path.StartsWith("game_data/") ? 0
        : Setting.All.Any(setting => path.EndsWith($"/{setting.Slug}.and")) ? 1
        : path.Contains("/gardens/") || path.Contains("/beds/") ? 3 : 2;

    /// Path of the file on this machine; null if there is none of this name.
    public Task<string?> Find(string path) => cache.Find(path);

    /// Returns the setting that tells the game where its tables are. There are new tables every month, as each covers only some months of the calendar.
    public string Announce(string address, DateTime now)
    {
        var month = new DateTime(now.Year, now.Month, 1, 0, 0, 0, DateTimeKind.Utc);
        string version = $"{Edition.Name}-{month:yyyy-MM}";
        var files = new Lazy<Task<Dictionary<string, byte[]>>>(() => Task.Run(() => GameTables.Make(month)));
        foreach (string name in GameText.Languages.Prepend("lite")) cache.Add(PathOf(name), async () => (await files.Value)[name]);
        return JsonSerializer.Serialize(new
        {
            EconFiles = new[] { new { Name = "gamedata", Path = PathOf("lite"), BasePath = address, Import = "GameDataImport", Version = version } },
        });

        string PathOf(string name) => $"game_data/stage/{version}/gamedata_{name}.sqlite";
    }
}
