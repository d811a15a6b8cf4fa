using Kinloft.Common;
using ProtoBuf;

namespace System.Modules.BlobStore;

/// Asks for a value that the server keeps under a key.
[ProtoContract]
public class BlobStoreRequest : Request
{
    [ProtoMember(1)] public DateTime CurrentUtcDateTime { get; set; }
    [ProtoMember(2)] public string? Signature { get; set; }
}

[ProtoContract]
public class BlobStorePutRequest : BlobStoreRequest
{
    [ProtoMember(101)] public string? Value { get; set; }
    [ProtoMember(102)] public int? Version { get; set; }
}

[ProtoContract]
public class BlobStoreResponse
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? Value { get; set; }
    [ProtoMember(3)] public int? Version { get; set; }
}
