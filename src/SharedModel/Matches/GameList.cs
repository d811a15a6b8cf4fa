using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class GameListRequest : Request
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public List<GameVersionDto> ExistingGames { get; set; } = [];
    [ProtoMember(3)] public bool IncludeMessageCounts { get; set; }
}

/// A game that the client has, and how new it is.
[ProtoContract]
public class GameVersionDto
{
    [ProtoMember(1)] public string? GameId { get; set; }
    [ProtoMember(2)] public ulong Version { get; set; }
}
