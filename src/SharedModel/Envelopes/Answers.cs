using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class StringResponse
{
    [ProtoMember(1)] public string? Value { get; set; }
}

[ProtoContract]
public class HeartbeatResponse
{
    [ProtoMember(1)] public DateTime Time { get; set; }
    [ProtoMember(2)] public string? MachineName { get; set; }
    [ProtoMember(3)] public string? Version { get; set; }

    /// Not sent to clients.
    public object? SystemInfo { get; set; }
}

/// Offset that developers add to the server's clock for testing.
[ProtoContract]
public class TimeOverrideResponse
{
    [ProtoMember(1)] public long OffsetTicks { get; set; }
}
