using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Tollmere;

public static partial class Loader
{
    /// Backoff between attempts to read a bundle, in milliseconds.
    static readonly Backoff pause = new(100, 800);

    // ---- what packages hold ----

    /// Loads the main asset of a bundle, which is its first.
    public static Task LoadAssetFromFileAsync(Package package) =>
        LoadBundle(package, LoadAssetFromFileAsync, static bundle => bundle.Load(First(bundle.Names)));

    public static Task LoadAllAssetFromFileAsync(Package package) => LoadBundle(package, LoadAllAssetFromFileAsync, static async bundle =>
        await bundle.LoadAll() is { Count: > 0 } all ? all : null);

    /// Opens a bundle and loads assets from it. A bundle that is unreadable after all retries is deleted, so that the next load downloads it again.
    static async Task LoadBundle(Package package, Package.PackageDelegate again, Func<Bundle, Task<object?>> load)
    {
        string local = package.Local!;
        try
        {
            var bundle = await Bundle.Open(local);
            try { package.Data = await load(bundle) ?? throw new IOException("it holds no asset"); }
            finally { bundle.Unload(); }
            package.Size = SizeOf(package.Data, new FileInfo(local).Length);
        }
        catch (Exception exception) when (ShouldRetry(package, exception)) { await RetryOperation(package, again, (int)pause.After(package.RetryCount)); }
        catch (IOException exception) when (!PackageUtils.IsMissing(exception))
        {
            Discard(local);
            throw new IOException($"{package} bundle could not be opened: {exception.Message}", exception);
        }
    }

    /// Same as LoadAssetFromFileAsync, since bundles are always read as streams.
    public static Task LoadAssetFromStreamAsync(Package package) => LoadAssetFromFileAsync(package);

    /// Loads the first asset of a bundle, without retries.
    public static async Task LoadAssetFromWebRequest(Package package)
    {
        package.Size = new FileInfo(package.Local!).Length;
        try
        {
            var bundle = await Bundle.Open(package.Local!);
            try { package.Data = await bundle.Load(bundle.Names[0]); }
            finally { bundle.Unload(); }
        }
        catch (InvalidDataException) { package.Data = null; }
    }

    public static void LoadImage(Package package) =>
        package.Data = Picture.TryRead(File.ReadAllBytes(package.Local!)) ?? throw new InvalidDataException($"{package} is damaged");

    public static Task LoadImageAsync(Package package) => LoadFile(package, static local => Picture.TryRead(File.ReadAllBytes(local)));

    /// Weak cache of sounds by file and version. The music restarts on most screens, and every new copy would take ten megabytes.
    static readonly ConcurrentDictionary<(string Local, DateTime Written, long Length), WeakReference<SoundClip>> soundCache = [];

    public static Task LoadAudioAsync(Package package) => LoadFile(package, local =>
    {
        var file = new FileInfo(local);
        var version = (local, file.LastWriteTimeUtc, file.Length);
        if (soundCache.TryGetValue(version, out var known) && known.TryGetTarget(out var clip)) return clip;
        clip = SoundClip.Open(package.Address, local);
        if (clip.Seconds == 0) return null;
        soundCache[version] = new(clip);
        return clip;
    });

    public static async Task LoadTextFileAsync(Package package) => package.Data = await File.ReadAllTextAsync(package.Local!);

    /// Reads a file on a worker thread. A damaged file is deleted, so that the next load downloads it again.
    static async Task LoadFile(Package package, Func<string, object?> read)
    {
        string local = package.Local!;
        package.Data = await Task.Run(() =>
        {
            object? data = read(local);
            package.Size = SizeOf(data, new FileInfo(local).Length);
            return data;
        });
        if (package.Data is not null) return;
        Discard(local);
        throw new InvalidDataException($"{package} is damaged");
    }

    /// Size in memory, in bytes: a decoded picture is much larger than its file.
    static long SizeOf(object? data, long fileSize) => data is Picture picture ? 4L * picture.Width * picture.Height : fileSize;

    static void Discard(string local)
    {
        Output.Warn($"{local} can't be read and is deleted");
        File.Delete(local);
    }

    /// Loads the main asset of a local bundle synchronously; null if that fails.
    public static object? LoadAssetFromFile(string? url)
    {
        if (string.IsNullOrEmpty(url)) return null;
        try
        {
            string path = PackageCreator.ConvertAssetToPath(url), local = Path.Combine(Local, path);
            var bundle = Bundle.OpenNow(File.Exists(local) ? local : Path.Combine(StreamingAssetsPath, "Assets", path));
            return bundle.LoadNow(First(bundle.Names)) ?? throw new IOException(path + " bundle could not be opened");
        }
        catch (Exception exception)
        {
            Output.Exception(exception);
            return null;
        }
    }

    /// Picks the asset that is named like its package: a scene (.xml), or else a .st file. Falls back to the first asset of the bundle.
    public static string GetAssetName(string packageAddress, IReadOnlyList<string> assetNames)
    {
        var namesakes = assetNames.Where(one => Path.GetFileNameWithoutExtension(one) == Path.GetFileNameWithoutExtension(packageAddress)).ToList();
        return namesakes.FindLast(static one => one.EndsWith(".xml")) ?? namesakes.FindLast(static one => one.EndsWith(".st")) ?? First(assetNames);
    }

    static string First(IReadOnlyList<string> assetNames) => assetNames is [var first, ..] ? first : "";

    /// Opens an SQLite database and creates the file if it is missing. The caller has to dispose of the connection.
    public static SqliteConnection LoadDB(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    public static SqlTable<T> LoadTable<T>(string address) where T : class, IFromSql, new() => new(address);

    // ---- texts, read synchronously ----

    /// Reads the text of a local file or of a URL.
    public static string LoadString(string address)
    {
        if (!address.Contains("://")) return File.ReadAllText(address);
        using var request = new WebRequest("GET", address);
        Task.Run(() => Finish(request, StallTimeout)).GetAwaiter().GetResult();
        return request.Text;
    }

    /// Reads a local text file, which is downloaded first if it is missing. Empty if that fails.
    public static string LoadTextFile(string? s)
    {
        if (string.IsNullOrEmpty(s)) return "";
        try { return LoadString(DownloadMissing(s)); }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return "";
        }
    }

    /// Reads a text file that was shipped with the game; null if there is none.
    public static string? LoadTextResource(string path)
    {
        string file = Folders.Inside(StreamingAssetsPath, path);
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    public static List<string> LoadLines(string address)
    {
        using var text = new StringReader(LoadString(address));
        var lines = new List<string>();
        while (text.ReadLine() is { } line) lines.Add(line);
        return lines;
    }

    /// <inheritdoc cref="LoadTextFile"/>
    public static List<string> LoadLinesFromTextFile(string? s)
    {
        if (string.IsNullOrEmpty(s)) return [];
        try { return LoadLines(DownloadMissing(s)); }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return [];
        }
    }

    /// The rows of a CSV file without its header. Quoted fields aren't supported: every comma separates two fields.
    public static List<List<string>> LoadCSV(string? file) => [.. LoadLinesFromTextFile(file).Skip(1).Select(static line => line.Split(',').ToList())];

    /// Reads a JSON file that was shipped with the game, or else downloads it on every call.
    public static List<T> LoadJsonArray<T>(string s)
    {
        try { return JSONUtils.ProcessToList<T>(LoadShippedOrDownloaded(s)); }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return [];
        }
    }

    /// <inheritdoc cref="LoadJsonArray{T}"/>
    public static T? LoadJsonObject<T>(string s)
    {
        try { return JSONUtils.ProcessToObject<T>(LoadShippedOrDownloaded(s)); }
        catch (Exception exception)
        {
            Log.LogException(exception, "bad path: " + s);
            return default;
        }
    }

    /// Post-processing step for a package: parses its JSON text into a list.
    public static Task JSONArrayPostProcess<T>(Package package)
    {
        package.Data = JSONUtils.ProcessToList<T>(package.Data as string);
        return Task.CompletedTask;
    }

    static string DownloadMissing(string s)
    {
        string path = Path.Combine(Local, s);
        if (!File.Exists(path)) Download(s);
        return path;
    }

    static string LoadShippedOrDownloaded(string s)
    {
        string shipped = Path.Combine(StreamingAssetsPath, s);
        if (File.Exists(shipped)) return LoadString(shipped);
        Download(s);
        return LoadString(Path.Combine(Local, s));
    }

    public static bool IsRooted(string path) => Path.IsPathFullyQualified(path);
}
