using ProtoBuf;

namespace Kinloft.Common.Modules.Device;

/// The devices that something is meant for. What isn't set fits every device.
[ProtoContract]
public class TargetDto
{
    [ProtoMember(1)] public string? Bundle { get; set; }
    [ProtoMember(2)] public ClientVersion? MinimumClientVersion { get; set; }
    /// Exclusive: clients of this version don't match.
    [ProtoMember(3)] public ClientVersion? MaximumClientVersion { get; set; }
    [ProtoMember(4)] public Platform Platform { get; set; }
    [ProtoMember(5)] public PlatformStore Store { get; set; }
}
