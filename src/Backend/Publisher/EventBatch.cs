using MessagePack;

namespace Hollyrest.Backend.Publisher;

/// A batch of analytics events in the game's MessagePack format, which identifies each field by its index.
[MessagePackObject]
public sealed class EventBatch
{
    [Key(1)] public string? Session { get; set; }
    [Key(2)] public int Sequence { get; set; }
    [Key(4)] public SentEvent?[]? Events { get; set; }
    [Key(6)] public Dictionary<string, string?>? Context { get; set; }
}

/// An analytics event. Delta encoding: an event without a name repeats an earlier one of its batch, and contains only the parameters that differ.
[MessagePackObject]
public sealed class SentEvent
{
    [Key(0)] public long Time { get; set; }
    [Key(2)] public int Type { get; set; }
    [Key(3)] public string? Name { get; set; }
    [Key(4)] public int Earlier { get; set; }
    [Key(5)] public Dictionary<string, object?>? Parameters { get; set; }
}
