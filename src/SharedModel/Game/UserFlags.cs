using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common.UserFlag;

[ProtoContract]
public class GetUserFlagResponse
{
    /// By tag, then by flag.
    [ProtoMember(1)] public Dictionary<string, Dictionary<string, string>>? UserFlags { get; set; }
}

[ProtoContract]
public class SetUserFlagRequest : Request
{
    [ProtoMember(1)] public Dictionary<string, string>? Flags { get; set; }

    /// The group that the flags belong to.
    [ProtoMember(2)] public string? Tag { get; set; }

    /// The type name of each flag's value.
    [ProtoMember(3)] public Dictionary<string, string>? DataTypes { get; set; }
}

[ProtoContract]
public class UserFlagResponse
{
    [ProtoMember(1)] public UserFlagDto? UserFlag { get; set; }
}

/// The flags that a player keeps on the server under one tag.
[ProtoContract]
public class UserFlagDto
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public string? Tag { get; set; }
    [ProtoMember(3)] public Dictionary<string, string>? Flags { get; set; }
}
