using System.Globalization;

namespace Hollyrest;

public static class EntryUtils
{
    // ---- how often an item stands in a garden ----

    public static int GetAllCount(this EntryData entry, int id) => entry.Items.Count(item => item == id);
    public static int GetNotBorrowedCount(this EntryData entry, int id) => Count(entry, id, slot => !entry.Borrowed.Contains(slot));

    /// Counts the copies that the player owns: neither borrowed ones nor previews.
    public static int GetUsedCount(this EntryData entry, int itemId) =>
        Count(entry, itemId, slot => !entry.Borrowed.Contains(slot) && !entry.Previews.Contains(slot));

    static int Count(EntryData entry, int id, Func<int, bool> counts) =>
        Enumerable.Range(0, entry.Items.Count).Count(slot => entry.Items[slot] == id && counts(slot));

    public static bool IsEmpty(this EntryData entry) => entry.Items.TrueForAll(static item => item == 0);

    // ---- copies ----

    /// Copies everything but the id.
    public static EntryData Clone(this EntryData entry)
    {
        var copy = new EntryData { EventTable = entry.EventTable, EventId = entry.EventId, Items = [.. entry.Items] };
        copy.CopyFrom(entry);
        return copy;
    }

    /// Copies the items, but neither the ids nor the challenge. Returns false and copies nothing if the number of slots differs.
    public static bool CopyFrom(this EntryData target, EntryData? source)
    {
        if (source is null) return false;
        if (source.Items.Count != target.Items.Count)
        {
            Output.Error($"Failed to load: Mismatched item count. Expected {target.Items.Count} but found {source.Items.Count}");
            return false;
        }
        (target.Items, target.Previews, target.Users, target.Borrowed) = ([.. source.Items], [.. source.Previews], [.. source.Users], [.. source.Borrowed]);
        target.LaidAside = new(source.LaidAside);
        return true;
    }

    /// Reads the ids of the player and the challenge from an entry's id.
    public static (int User, int Challenge) Parse(string s)
    {
        if (s.Split('_') is [var user, _, var challenge, ..]) return (Number(user), Number(challenge));
        Output.Error("Unable to parse string " + s);
        return default;
    }

    static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
