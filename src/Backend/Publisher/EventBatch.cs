using MessagePack;

namespace Hollyrest.Backend.Publisher;

/// Events as the game sends them. Every field is known by its place.
[MessagePackObject]
public sealed class EventBatch
{
    [Key(1)] public string? Session { get; set; }
    [Key(2)] public int Sequence { get; set; }
    [Key(4)] public SentEvent?[]? Events { get; set; }
    [Key(6)] public Dictionary<string, string?>? Context { get; set; }
}

/// One that is like an earlier one of its batch has no name, and only says what differs.
[MessagePackObject]
public sealed class SentEvent
{
    [Key(0)] public long Time { get; set; }
    [Key(2)] public int Type { get; set; }
    [Key(3)] public string? Name { get; set; }
    [Key(4)] public int Earlier { get; set; }
    [Key(5)] public Dictionary<string, object?>? Parameters { get; set; }
}
