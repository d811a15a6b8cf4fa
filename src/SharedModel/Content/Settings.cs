using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class SettingGetResponse : SignedDto
{
    [ProtoMember(1), SignatureInclude] public Dictionary<string, string> Settings { get; set; } = [];
    [ProtoMember(2)] public HelpShiftUserMetadata? HelpShiftMetadata { get; set; }
    [ProtoMember(3), Signature] public string? Signature { get; set; }
}

[ProtoContract]
public class HelpShiftUserMetadata
{
    [ProtoMember(1)] public HashSet<string> Tags { get; set; } = [];
    [ProtoMember(2)] public Dictionary<string, string> Metadata { get; set; } = [];
}

/// The in-app message document as the server sends it.
[ProtoContract]
public class MistlowMessagesResponse : IVersionedResponse
{
    [ProtoMember(1)] public string? Data { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}
