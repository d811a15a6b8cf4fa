using ProtoBuf;

namespace Kinloft.Common.PlayerXp.Actions;

/// Levels that the player gained while offline.
[ProtoContract]
public class PlayerXpLevelUpAction : ClientAction
{
    [ProtoMember(101)] public List<PlayerXpLevelDto>? Levels { get; set; }
}

/// The player went over to the new level table while offline.
[ProtoContract]
public class PlayerXpMigrateAction : ClientAction;

[ProtoContract]
public class PlayerXpDebugGrantAction : ClientAction
{
    [ProtoMember(101)] public long Value { get; set; }
}
