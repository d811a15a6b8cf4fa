using System.Text.Json;

namespace Hollyrest;

/// The items in a garden's slots: a design that is being edited, saved on the device, or submitted.
public sealed class EntryData
{
    /// Compatibility: earlier versions of the game use the same format.
    static readonly JsonSerializerOptions saved = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase, RespectNullableAnnotations = true };

    public EntryData() { }

    public EntryData(SceneData scene) => (Items, Users) = ([.. new int[scene.Spawners.Count]], [.. new int[scene.Spawners.Count]]);

    public long Id { get; set; }
    public string EventTable { get; set; } = "challenges";

    /// Id of the challenge.
    public int EventId { get; set; }

    /// The item in each slot; 0 in an empty one.
    public List<int> Items { get; set; } = [];

    /// Slots whose item is only a preview, the latest first.
    public List<int> Previews { get; set; } = [];

    /// Id of the friend who lends the item in each slot, otherwise that of the player; 0 in an empty slot.
    public List<int> Users { get; set; } = [];

    /// Slots whose item is a friend's, the latest first.
    public List<int> Borrowed { get; set; } = [];

    /// Stacked items that were removed together with the item below them, by slot. They return with the next item below.
    public Dictionary<int, LaidAsideItem> LaidAside { get; set; } = [];

    public readonly record struct LaidAsideItem(int Item, int User, bool IsBorrowed, bool IsTriedOn);

    public void RemoveItem(int index)
    {
        (Items[index], Users[index]) = (0, 0);
        Previews.Remove(index);
        Borrowed.Remove(index);
    }

    public void Clear()
    {
        for (int i = 0; i < Items.Count; i++) RemoveItem(i);
        LaidAside.Clear();
    }

    public string Serialize() => JsonSerializer.Serialize(this, saved);

    /// Fails with a JsonException when the text makes no sense.
    public static EntryData Deserialize(string text)
    {
        var entry = JsonSerializer.Deserialize<EntryData>(text, saved);
        bool makesSense = entry is not null && entry.Users.Count == entry.Items.Count
            && entry.Previews.Concat(entry.Borrowed).All(slot => slot >= 0 && slot < entry.Items.Count);
        return makesSense ? entry! : throw new JsonException("It speaks of slots that it doesn't have.");
    }

    public override string ToString() =>
        $"items {JSONUtils.ToJsonString(Items)}\npreviews {JSONUtils.ToJsonString(Previews)}\n"
            + $"users {JSONUtils.ToJsonString(Users)}\nborrowed {JSONUtils.ToJsonString(Borrowed)}";
}
