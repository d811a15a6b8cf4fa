using System.Text.Json;

namespace Hollyrest;

/// What stands in each place of a garden: a design that is being made, kept on the device, or sent in.
public sealed class EntryData
{
    /// Short, and as earlier versions of the game read it.
    static readonly JsonSerializerOptions saved = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase, RespectNullableAnnotations = true };

    public EntryData() { }

    /// Nothing stands there yet.
    public EntryData(SceneData scene) => (Items, Users) = ([.. new int[scene.Spawners.Count]], [.. new int[scene.Spawners.Count]]);

    public long Id { get; set; }
    public string EventTable { get; set; } = "challenges";

    /// The challenge.
    public int EventId { get; set; }

    /// The item in each slot; 0 in an empty one.
    public List<int> Items { get; set; } = [];

    /// Slots whose item the player only tries on, the latest first.
    public List<int> Previews { get; set; } = [];

    /// Whose item it is, slot by slot; 0 in an empty one.
    public List<int> Users { get; set; } = [];

    /// Slots whose item is a friend's, the latest first.
    public List<int> Borrowed { get; set; } = [];

    /// What stood on something that is gone. It comes back with the next thing there.
    public Dictionary<int, Aside> LaidAside { get; set; } = [];

    public readonly record struct Aside(int Item, int User, bool IsBorrowed, bool IsTriedOn);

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
