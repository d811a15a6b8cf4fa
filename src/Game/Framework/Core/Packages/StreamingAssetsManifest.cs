using System.Collections;

namespace Hollyrest;

/// List of the content files that were shipped with the game and needn't be downloaded. Some platforms can't check for such files directly.
public static class StreamingAssetsManifest
{
    const string FileName = "assetManifest.txt";

    static HashSet<string> files = [];

    public static bool Exists(string filename) => files.Contains(filename.Replace('\\', '/'));

    /// Loads the manifest at the start of the game. A game without bundled content has none.
    public static IEnumerator Init()
    {
        files = [];
        if (!File.Exists(Path.Combine(Folders.Resources, FileName))) yield break;
        yield return CopyToLocalIEnumerator(FileName);
        files = [.. JSONUtils.ProcessToList<string>(LocalStorage.ReadFile(Path.Combine(Folders.Data, FileName)))];
    }

    /// Copies a file that came with the game to the same path among the downloaded ones, unless it is there already.
    public static Task CopyToLocal(string s) => LoadFromStreamingAsync(Path.Combine(Folders.Resources, s), Path.Combine(Folders.Data, s));

    public static IEnumerator CopyToLocalIEnumerator(string s) { yield return CopyToLocal(s); }

    /// A failure is only logged.
    public static Task LoadFromStreamingAsync(string remote, string target) =>
        new Package(remote) { Cache = Package.CacheSetting.Disk, Remote = remote, Local = target, DownloadMethod = Loader.DownloadAsync }.Load();

    /// Writes the manifest while the game is being packaged.
    public static void BuildManifest()
    {
        try
        {
            var list = FilesIn(new(Folders.Resources)).Select(static file => Path.GetRelativePath(Folders.Resources, file).Replace('\\', '/')).ToList();
            AtomicFile.Write(Path.Combine(Folders.Resources, FileName), $"{{ {JSONUtils.ToJSON(list, "list")}}}");
        }
        catch (Exception exception) { Output.Exception(exception); }
    }

    static IEnumerable<string> FilesIn(DirectoryInfo folder)
    {
        if (!folder.Exists) return [];
        var own = folder.EnumerateFiles().Select(static file => file.FullName).Where(static file => !file.EndsWith(".meta") && !file.EndsWith(".DS_Store"));
        var inner = folder.EnumerateDirectories().OrderBy(static inner => inner.Name, StringComparer.Ordinal);
        return own.Order(StringComparer.Ordinal).Concat(inner.SelectMany(FilesIn));
    }
}
