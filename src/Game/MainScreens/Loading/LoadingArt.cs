using Tollmere;

namespace Hollyrest;

/// A set of pictures for the loading screen. Sets are downloaded while the game runs, and shown at a later start.
public sealed class LoadingArt
{
    const string Manifest = "loading_screen_manifest", Folder = "device";

    public List<string> Images { get; set; } = [];
    public float Weight { get; set; }

    /// Unix seconds; 0 for no limit.
    public long Start { get; set; }
    public long End { get; set; }

    bool IsActive => (Start == 0 || Start < Time.Now) && (End == 0 || End > Time.Now);
    bool IsDownloaded => Images.Count > 1 && Images.TrueForAll(static image => Package(image).IsCachedOnDisk);

    /// Picks a random set by weight, among those that are active and completely cached on the disk. Null if there is none.
    public static LoadingArt? Choose()
    {
        if (!LocalStorage.GetFile(Manifest, out string json, Folder)) return null;
        var candidates = JSONUtils.ProcessToList<LoadingArt>(json).FindAll(static art => art.IsActive && art.IsDownloaded);
        float drawn = Random.Shared.NextSingle() * candidates.Sum(static art => art.Weight);
        return candidates.Find(art => (drawn -= art.Weight) < 0) ?? candidates.LastOrDefault();
    }

    /// A picture that comes with the game.
    public static Picture? ReadBuiltInPicture(string name)
    {
        try { return Picture.TryRead(File.ReadAllBytes(Path.Combine(Folders.Resources, "Textures", $"{name}.jpg"))); }
        catch (IOException exception)
        {
            Log.LogException(exception);
            return null;
        }
    }

    /// Saves the sets in new game data for the next start, and queues their pictures for a download in the background.
    public static void Prefetch(GameData content)
    {
        var all = content.LoadingScreens.FindAll(static row => row.IsValid).ConvertAll(static row => new LoadingArt
        {
            Images = [.. row.Images.OfType<string>()],
            Weight = row.Weight,
            Start = row.Start,
            End = row.End,
        });
        foreach (string image in all.Where(static art => art.End == 0 || art.Start == 0 || art.End > Time.Now).SelectMany(static art => art.Images))
            Engine.Get<AssetManager>()?.AddToBackgroundQueue(Package(image));
        LocalStorage.TrySaveFile(Manifest, $"{{{JSONUtils.ToJSON(all, "list")}}}", Folder);
    }

    static Package Package(string image) => PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(image), null);
}
