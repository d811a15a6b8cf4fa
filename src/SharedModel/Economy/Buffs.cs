using ProtoBuf;

namespace Kinloft.Common.Modules.Buffs;

[ProtoContract]
[ProtobufGenericType(typeof(Response<>))]
public class BuffsManifest : IVersionedResponse
{
    [ProtoMember(1)] public Dictionary<string, BuffDto>? Buffs { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

/// An effect that comes with a commodity, for a while or for good.
[ProtoContract]
[ProtobufGenericType(typeof(Response<>))]
public class BuffDto : SignedDto
{
    [ProtoMember(1), SignatureInclude] public string? Id { get; set; }
    [ProtoMember(2), SignatureInclude] public string? CommodityKey { get; set; }
    [ProtoMember(3), SignatureInclude] public string? Category { get; set; }
    [ProtoMember(4), SignatureInclude] public string? Type { get; set; }
    [ProtoMember(5)] public string? Name { get; set; }
    [ProtoMember(6)] public string? Description { get; set; }
    [ProtoMember(7), SignatureInclude(SignDefaultValue = true)] public TimeSpan? Duration { get; set; }
    [ProtoMember(8)] public string? IconName { get; set; }
    [ProtoMember(9), SignatureInclude] public Dictionary<string, string>? MetaData { get; set; }
    [ProtoMember(10)] public string? PluralName { get; set; }
    [ProtoMember(11), SignatureInclude] public string? Group { get; set; }
    [ProtoMember(12), SignatureInclude(SignDefaultValue = true)] public int Level { get; set; }
    [ProtoMember(13), Signature] public string? Signature { get; set; }

    public bool IsPermanent => Duration is null;
}

[ProtoContract]
[ProtobufGenericType(typeof(Response<>))]
[ProtobufGenericType(typeof(Response<List<UserBuffDto>>))]
public class UserBuffDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? CommodityKey { get; set; }
    [ProtoMember(3)] public string? Category { get; set; }
    [ProtoMember(4)] public string? Type { get; set; }
    [ProtoMember(5)] public LedgerEntryType? LedgerEntryType { get; set; }
    [ProtoMember(6)] public DateTime? Expiry { get; set; }
    [ProtoMember(7)] public string? PluralName { get; set; }

    public bool IsPermanent => Expiry is null || Expiry == DateTime.MaxValue;
}

[ProtoContract]
[ProtobufGenericType(typeof(Response<>))]
public class UserBuffResponse
{
    [ProtoMember(1)] public UserBuffDto? UserBuff { get; set; }
    [ProtoMember(2)] public DateTime CurrentServerTime { get; set; }
}
