using ProtoBuf;

namespace Kinloft.Common;

// Messages between the server and the developer menu or the support tools.

[ProtoContract]
public class UserQaInfoDto
{
    [ProtoMember(1)] public List<AbTestDto>? AbTests { get; set; }
    [ProtoMember(2)] public List<SegmentDto>? Segments { get; set; }
    [ProtoMember(3)] public bool IsAllowListed { get; set; }
    [ProtoMember(4)] public List<string>? ActiveLifecycleCampaigns { get; set; }
}

/// One A/B test and the group that the player is in.
[ProtoContract]
public class AbTestDto
{
    [ProtoMember(1)] public string? TestId { get; set; }
    [ProtoMember(2)] public string? TestName { get; set; }
    [ProtoMember(3)] public string? GroupId { get; set; }
    [ProtoMember(4)] public string? GroupName { get; set; }
}

[ProtoContract]
public class SegmentDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
}

/// The newest configuration revision of a branch.
[ProtoContract]
public class AutoConfigBranchInfo
{
    [ProtoMember(1)] public string? Hash { get; set; }
    [ProtoMember(2)] public long? Timestamp { get; set; }
}

/// Confirms that a client log has been uploaded.
[ProtoContract]
public class DebugClientLogRequest : Request
{
    [ProtoMember(1)] public string? FileName { get; set; }
    [ProtoMember(2)] public string? LogComments { get; set; }
}

/// Confirms that network diagnostics have been uploaded.
[ProtoContract]
public class ClientNetworkDiagnosticsDataRequest : Request
{
    [ProtoMember(1)] public string? FileName { get; set; }
}

/// Pushed by the server on request, to test the realtime connection.
[ProtoContract]
[ServerEventData]
public class ServerTestEvent : IDomainEvent
{
    [ProtoMember(1)] public int Number { get; set; }
    [ProtoMember(2)] public string? String { get; set; }
    [ProtoMember(3)] public bool Boolean { get; set; }
}
