using System.Security.Cryptography;
using System.Text;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest.Backend.Challenges;

/// Pictures of designed gardens. Each is taken when somebody first asks for it, and kept.
sealed class Album(string folder, IPhotographer? photographer)
{
    /// Across and up, in pixels.
    const int Largest = 1024;

    static readonly int[] sizes = [256, 512, Largest];
    static readonly TimeSpan remembered = TimeSpan.FromDays(10);

    readonly Shelf shelf = new(folder);

    /// Known to nobody else.
    public string Key { private get; set; } = "";

    /// The things of a garden with the proof that this server has named them.
    public string Sign(int garden, string things)
    {
        byte[] proof = HMACSHA256.HashData(Encoding.UTF8.GetBytes(Key), Encoding.UTF8.GetBytes($"{garden} {things}"));
        return $"{things}_{Convert.ToHexStringLower(proof)[..32]}";
    }

    /// Where the picture lies on this machine. Without any items, it is the garden before anybody came. Null when no such garden can be.
    public async Task<string?> Find(int garden, int size, IReadOnlyList<int> items)
    {
        if (Setting.Find(garden) is not { } setting || items.Where((item, slot) => item != 0 && !Fits(setting, slot, item)).Any()) return null;
        int fitting = sizes.FirstOrDefault(one => one >= size, Largest);
        string path = PathOf(setting, fitting, items);
        // A small one is soon taken, and lists show many at once.
        shelf.Add(path, () => Task.Run(() => Take(setting, items, fitting)));
        return await shelf.Find(path);
    }

    Task<byte[]> Take(Setting setting, IReadOnlyList<int> items, int size) =>
        photographer?.Take(setting.Scene.MakeForGame(static _ => []), [.. setting.Slots.Select((_, slot) => Load(items.ElementAtOrDefault(slot)))], size)
        ?? Task.FromResult(Sketch.Draw(items, size));

    static string PathOf(Setting setting, int size, IReadOnlyList<int> items) =>
        $"{setting.Slug}/{size}/{(items.All(static item => item == 0) ? "0" : string.Join('-', items))}.jpg";

    /// The next one who asks has its picture taken anew.
    public void Forget(Entry entry)
    {
        foreach (int size in sizes) shelf.Clear(PathOf(entry.Setting, size, entry.Items));
    }

    /// Players look at dozens of their neighbours' gardens every day, and at most of them once: those pictures would fill the disk. Those of their own stay.
    public void ClearOld(IEnumerable<Entry> own)
    {
        if (!Directory.Exists(folder)) return;
        var kept = own.SelectMany(static entry => sizes.Select(size => PathOf(entry.Setting, size, entry.Items))).ToHashSet();
        var latest = DateTime.UtcNow - remembered;
        foreach (var picture in new DirectoryInfo(folder).GetFiles("*.jpg", SearchOption.AllDirectories))
            if (picture.LastAccessTimeUtc < latest && Path.GetRelativePath(folder, picture.FullName).Replace('\\', '/') is var path && !kept.Contains(path))
                shelf.Clear(path);
    }

    static bool Fits(Setting setting, int slot, int item) =>
        slot < setting.Slots.Count && Items.Find(item) is { } found && Admission.Fits(found, setting.Slots[slot], setting.Climate);

    static Bundle? Load(int item) => Items.Find(item) is { } found ? Models.MakeForGame(found.Model, found.Look) : null;

    /// Takes them one after the other, before anybody asks for them.
    public async void Prepare(IEnumerable<Entry> entries)
    {
        try
        {
            foreach (var entry in entries) await Find(entry.Setting.Id, Largest, entry.Items);
        }
        catch (Exception exception) { Output.Exception(exception, "Gardens can't be photographed"); }
    }
}
