namespace Hollyrest;

/// Makes a package for each kind of content: where it comes from, where it goes, and how it is read.
public static class PackageCreator
{
    /// Finds or makes the package of an address.
    public delegate Package PackageCreatorDelegate(string address, Action<Package>? callback);

    /// Bundles are made for one platform each.
    const string Platform = "and";
    internal const string Root = "2021";

    /// The ending of bundles.
    public static string GetPlatform() => Platform;

    public enum AudioEncoding { Wav, OggVorbis }

    /// That of sounds.
    public static string GetAudioExtension(AudioEncoding audioType) => audioType == AudioEncoding.OggVorbis ? "ogg" : "wav";

    // ---- files of the content servers ----

    /// An asset out of a bundle, by the path of the bundle.
    public static Package CreateAssetPackage(string path, Action<Package>? callback) =>
        CreateCDNPackage(path, "Assets", callback, Loader.LoadAssetFromFileAsync, UnloadObject);

    /// Drawings are assets like any other.
    public static Package CreateSVGAssetPackage(string path, Action<Package>? callback) => CreateAssetPackage(path, callback);

    /// The same for scenes of challenges, whose loading is watched.
    public static Package CreateChallengePackage(string s, Action<Package>? callback)
    {
        var package = CreateAssetPackage(s, callback);
        package.CanTimeOut = true;
        return package;
    }

    public static Package CreateRawImagePackage(string s, Action<Package>? callback) =>
        CreateCDNPackage(s, "Images", callback, Loader.LoadImageAsync, DestroyObject);

    public static Package CreateTextPackage(string s, Action<Package>? callback) =>
        CreateCDNPackage(s, "Data", callback, Loader.LoadTextFileAsync);

    /// Only the file; whoever plays it reads it.
    public static Package CreateVideoFilePackage(string path, Action<Package>? callback) => CreateCDNPackage(path, "Assets", callback);

    public static Package CreateAudioFilePackage(string path, Action<Package>? callback) =>
        CreateCDNPackage(path, "Assets", callback, Loader.LoadAudioAsync, UnloadObject);

    /// A file that may also have come with the game, in the folder named by streaming.
    public static Package CreateCDNPackage(string s, string streaming = "", Action<Package>? callback = null,
        Package.PackageDelegate? process = null, Action<Package>? clear = null)
    {
        var package = new Package(s)
        {
            Remote = $"{EnvironmentSettings.CDN}/{s}",
            Local = Path.Combine(Folders.Data, s),
            DownloadMethod = Loader.DownloadAsyncHttpClient,
            ProcessMethod = process,
            ClearMethod = clear,
            Callback = callback,
        };
        if (streaming.Length > 0) CheckStreaming(package, $"{streaming}/{s}");
        return package;
    }

    /// Takes the file from the game's own folder when it is there.
    public static void CheckStreaming(Package p, string path)
    {
        string shipped = Path.Combine(Folders.Resources, path);
        // The list may be that of an older version.
        if (!StreamingAssetsManifest.Exists(path) || !File.Exists(shipped)) return;
        p.Remote = shipped;
        p.DownloadMethod = Loader.DownloadAsync;
    }

    // ---- files of other servers ----

    /// A picture that a server has drawn of a garden.
    public static Package CreateRenderImagePackage(string s, Action<Package>? callback, string? parameters = null)
    {
        var package = CreateExternalPackage(s, "renders", parameters);
        (package.ProcessMethod, package.ClearMethod, package.Callback) = (Loader.LoadImageAsync, DestroyObject, callback);
        return package;
    }

    public static Package CreateVideoPackage(string s, Action<Package>? callback, string? parameters = null)
    {
        var package = CreateExternalPackage(s, "videos", parameters);
        package.Callback = callback;
        return package;
    }

    /// The file keeps its address as its path on this device.
    public static Package CreateExternalPackage(string s, string dir, string? parameters = null) => new(s)
    {
        Remote = s + Uri.EscapeDataString(parameters ?? ""),
        Local = Path.Combine(Folders.Data, dir, LocalName(parameters is null ? s : $"{parameters}/{s}")),
        DownloadMethod = Loader.DownloadAsync,
    };

    /// The address comes from a server: it can't lead out of the folder, and holds nothing that some system has no file names for.
    /// The game's own server is elsewhere each time, with the same files.
    static string LocalName(string address)
    {
        if (EnvironmentSettings.OwnServer is { Length: > 0 } own) address = address.Replace(own, "");
        address = address.Replace("https://", "").Replace("http://", "").Replace("?", "").Replace(':', '_');
        return string.Join('/', address.Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries).Where(static part => part is not ("." or "..")));
    }

    // ---- paths and endings ----

    /// Each asset has a folder of its own, with a bundle for each platform: "Items/rose.png" lies in "2021/Items/rose/rose.and".
    public static string ConvertAssetToPath(string address, string? subdir = null, string? extension = null)
    {
        if (address.AsSpan().ContainsAny(Path.GetInvalidPathChars())) throw new FileNotFoundException(address + " is not a valid address");
        string name = Path.GetFileNameWithoutExtension(address);
        string?[] parts = [address.StartsWith("resources") ? null : Root, Path.GetDirectoryName(address)?.Replace('\\', '/'), name, subdir, name];
        return Path.ChangeExtension(string.Join('/', parts.Where(static part => !string.IsNullOrEmpty(part))), extension ?? Platform);
    }

    /// For what only its package shows.
    public static void DestroyObject(Package p)
    {
        if (p.Data is SceneObject scene) scene.Destroy();
        else UnloadObject(p);
    }

    /// Templates stay as long as someone has them.
    public static void UnloadObject(Package p) => (p.Data as IDisposable)?.Dispose();
}
