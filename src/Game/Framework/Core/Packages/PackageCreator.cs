namespace Hollyrest;

/// Factory for packages: sets the source, the local path and the loading steps for each kind of content.
public static class PackageCreator
{
    public delegate Package PackageCreatorDelegate(string address, Action<Package>? callback);

    /// Bundles are built per platform.
    const string Platform = "and";
    internal const string Root = "2021";

    /// File extension of bundles.
    public static string GetPlatform() => Platform;

    public enum AudioEncoding { Wav, OggVorbis }

    public static string GetAudioExtension(AudioEncoding audioType) => audioType == AudioEncoding.OggVorbis ? "ogg" : "wav";

    // ---- files of the content servers ----

    /// Package for the main asset of the bundle at the given path.
    public static Package CreateAssetPackage(string path, Action<Package>? callback) =>
        CreateCDNPackage(path, "Assets", callback, Loader.LoadAssetFromFileAsync, UnloadObject);

    /// Same as CreateAssetPackage, since drawings come in bundles, too.
    public static Package CreateSVGAssetPackage(string path, Action<Package>? callback) => CreateAssetPackage(path, callback);

    /// Package for the scene of a challenge; a slow load is logged.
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

    /// Package that only downloads the file: the video player reads it itself.
    public static Package CreateVideoFilePackage(string path, Action<Package>? callback) => CreateCDNPackage(path, "Assets", callback);

    public static Package CreateAudioFilePackage(string path, Action<Package>? callback) =>
        CreateCDNPackage(path, "Assets", callback, Loader.LoadAudioAsync, UnloadObject);

    /// Package for a file on the content server. If streaming names a folder, a copy there that was shipped with the game is preferred.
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

    /// Redirects the package to the copy that was shipped with the game, if there is one.
    public static void CheckStreaming(Package p, string path)
    {
        string shipped = Path.Combine(Folders.Resources, path);
        // The manifest may stem from an older version of the game.
        if (!StreamingAssetsManifest.Exists(path) || !File.Exists(shipped)) return;
        p.Remote = shipped;
        p.DownloadMethod = Loader.DownloadAsync;
    }

    // ---- files of other servers ----

    /// Package for a picture that isn't content, such as a garden that a server has rendered, or a player's photo.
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

    /// Package for a file on another server. Its local path is derived from its URL.
    public static Package CreateExternalPackage(string s, string dir, string? parameters = null) => new(s)
    {
        Remote = s + Uri.EscapeDataString(parameters ?? ""),
        Local = Path.Combine(Folders.Data, dir, ToLocalPath(parameters is null ? s : $"{parameters}/{s}")),
        DownloadMethod = Loader.DownloadAsync,
    };

    /// Converts a URL into a safe relative path, without ".." (path traversal) or characters that are invalid in file names. The address of the local server is
    /// left out, since it changes while the files stay the same.
    static string ToLocalPath(string address)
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

    /// Clears data that belongs to a single package: scene objects are destroyed, anything else is disposed of.
    public static void DestroyObject(Package p)
    {
        if (p.Data is SceneObject scene) scene.Destroy();
        else UnloadObject(p);
    }

    /// Disposes of shared data. Templates aren't disposable: they stay in memory while something refers to them.
    public static void UnloadObject(Package p) => (p.Data as IDisposable)?.Dispose();
}
