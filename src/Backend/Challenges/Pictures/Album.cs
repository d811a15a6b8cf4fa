using System.Security.Cryptography;
using System.Text;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest.Backend.Challenges;

/// Renders pictures of submitted gardens on the first request, and caches them on the disk.
sealed class Album(string folder, IPhotographer? photographer)
{
    /// Largest width and height in pixels.
    const int MaxSize = 1024;

    static readonly int[] sizes = [256, 512, MaxSize];
    static readonly TimeSpan retentionPeriod = TimeSpan.FromDays(10);

    readonly GeneratedFileCache cache = new(folder);

    /// Secret with which the addresses of pictures are signed.
    public string Key { private get; set; } = "";

    /// Returns the garden's items with a signature, as they stand in the address of a picture.
    public string Sign(int garden, string things)
    {
        byte[] proof = HMACSHA256.HashData(Encoding.UTF8.GetBytes(Key), Encoding.UTF8.GetBytes($"{garden} {things}"));
        return $"{things}_{Convert.ToHexStringLower(proof)[..32]}";
    }

    /// Path of the picture's file, or null if there is no such garden or an item doesn't fit its slot. Without items, the picture shows the garden before it is
    /// designed.
    public async Task<string?> Find(int garden, int size, IReadOnlyList<int> items)
    {
        if (Setting.Find(garden) is not { } setting || items.Where((item, slot) => item != 0 && !CanPlace(setting, slot, item)).Any()) return null;
        int fitting = sizes.FirstOrDefault(one => one >= size, MaxSize);
        string path = PathOf(setting, fitting, items);
        // Every size is rendered by itself, because lists show many small pictures at once and these are quick to render.
        cache.Add(path, () => Task.Run(() => Take(setting, items, fitting)));
        return await cache.Find(path);
    }

    Task<byte[]> Take(Setting setting, IReadOnlyList<int> items, int size) =>
        photographer?.Take(setting.Scene.MakeForGame(static _ => []), [.. setting.Slots.Select((_, slot) => Load(items.ElementAtOrDefault(slot)))], size)
        ?? Task.FromResult(PlaceholderPicture.Draw(items, size));

    static string PathOf(Setting setting, int size, IReadOnlyList<int> items) =>
        $"{setting.Slug}/{size}/{(items.All(static item => item == 0) ? "0" : string.Join('-', items))}.jpg";

    /// Removes the pictures of an entry from the cache, so that the next request renders them again.
    public void Forget(Entry entry)
    {
        foreach (int size in sizes) cache.Clear(PathOf(entry.Setting, size, entry.Items));
    }

    /// Deletes pictures that haven't been read for some days, except those of players' own gardens. Most pictures of neighbours' gardens are seen only once and
    /// would fill the disk.
    public void ClearOld(IEnumerable<Entry> own)
    {
        if (!Directory.Exists(folder)) return;
        var kept = own.SelectMany(static entry => sizes.Select(size => PathOf(entry.Setting, size, entry.Items))).ToHashSet();
        var latest = DateTime.UtcNow - retentionPeriod;
        foreach (var picture in new DirectoryInfo(folder).GetFiles("*.jpg", SearchOption.AllDirectories))
            if (picture.LastAccessTimeUtc < latest && Path.GetRelativePath(folder, picture.FullName).Replace('\\', '/') is var path && !kept.Contains(path))
                cache.Clear(path);
    }

    static bool CanPlace(Setting setting, int slot, int item) =>
        slot < setting.Slots.Count && Items.Find(item) is { } found && Admission.CanPlace(found, setting.Slots[slot], setting.Climate);

    static Bundle? Load(int item) => Items.Find(item) is { } found ? Models.MakeForGame(found.Model, found.Look) : null;

    /// Fire-and-forget: renders the pictures one after the other, before the game asks for them.
    public async void Prepare(IEnumerable<Entry> entries)
    {
        try
        {
            foreach (var entry in entries) await Find(entry.Setting.Id, MaxSize, entry.Items);
        }
        catch (Exception exception) { Output.Exception(exception, "Gardens can't be photographed"); }
    }
}
