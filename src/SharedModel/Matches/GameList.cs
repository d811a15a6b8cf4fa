using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class GameListRequest : Request
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public List<GameVersionDto> ExistingGames { get; set; } = [];
    [ProtoMember(3)] public bool IncludeMessageCounts { get; set; }
}

/// Id and version of a match that the client already has.
[ProtoContract]
public class GameVersionDto
{
    [ProtoMember(1)] public string? GameId { get; set; }
    [ProtoMember(2)] public ulong Version { get; set; }
}
