using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class StringResponse
{
    [ProtoMember(1)] public string? Value { get; set; }
}

/// A server's sign of life.
[ProtoContract]
public class HeartbeatResponse
{
    [ProtoMember(1)] public DateTime Time { get; set; }
    [ProtoMember(2)] public string? MachineName { get; set; }
    [ProtoMember(3)] public string? Version { get; set; }

    /// Stays with the server.
    public object? SystemInfo { get; set; }
}

/// How far the server's clock is moved for one tester.
[ProtoContract]
public class TimeOverrideResponse
{
    [ProtoMember(1)] public long OffsetTicks { get; set; }
}
