namespace Hollyrest;

/// What stands in each place of a garden: a design that is being made, kept on the device, or sent in.
public sealed class EntryData
{
    public long Id { get; set; }
    public string EventTable { get; set; } = "challenges";

    /// The challenge.
    public int EventId { get; set; }

    /// The item in each slot; 0 in an empty one.
    public List<int> Items { get; set; } = [];

    /// Slots whose item the player only tries on.
    public List<int> Previews { get; set; } = [];

    /// Whose item it is, slot by slot; 0 in an empty one.
    public List<int> Users { get; set; } = [];

    /// Slots whose item is a friend's.
    public List<int> Borrowed { get; set; } = [];
}
