using ProtoBuf;

namespace Kinloft.Client.Services;

/// The downloaded content items on this device, by name.
[ProtoContract]
public class DlcRegistryEntryDictionary
{
    [ProtoMember(1)] public Dictionary<string, DlcRegistryEntry> Entries { get; set; } = [];

    public bool IsDirty { get; set; }
}

[ProtoContract]
public class DlcRegistryEntry
{
    [ProtoMember(1)] public string? Item { get; set; }
    [ProtoMember(2)] public string? Path { get; set; }
    [ProtoMember(3)] public DateTime LastAccessed { get; set; }

    /// In bytes.
    [ProtoMember(4)] public ulong Size { get; set; }
}
