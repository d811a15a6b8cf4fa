using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class GetContentResponse : IVersionedResponse
{
    [ProtoMember(1)] public List<ContentItem>? Content { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
    [ProtoMember(3)] public string? GameVersion { get; set; }
    [ProtoMember(4)] public bool EnableCriticalPackages { get; set; }
    [ProtoMember(5)] public bool EnableDownloadConfirmation { get; set; }
    [ProtoMember(6)] public bool HandlesNonZippedContent { get; set; }

    /// The content branch served.
    [ProtoMember(7)] public string? Branch { get; set; }
}

[ProtoContract]
public class ListBranchesResponse
{
    [ProtoMember(1)] public List<string>? Branches { get; set; }
}
