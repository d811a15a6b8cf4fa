using ProtoBuf;

namespace Kinloft.Common.Quests.Offline;

[ProtoContract]
public class ActivateQuestsClientAction : ClientAction
{
    [ProtoMember(101)] public List<string> Keys { get; set; } = [];
}

[ProtoContract]
public class MarkQuestsReadyToClaimClientAction : ClientAction
{
    [ProtoMember(101)] public List<string> Keys { get; set; } = [];
}

[ProtoContract]
public class MarkQuestMilestonesReadyToClaimClientAction : ClientAction
{
    [ProtoMember(101)] public List<string> Keys { get; set; } = [];
}

[ProtoContract]
public class CompleteQuestClientAction : ClientAction
{
    [ProtoMember(101)] public string? Key { get; set; }
}

[ProtoContract]
public class ClaimQuestMilestoneClientAction : ClientAction
{
    [ProtoMember(101)] public string? Key { get; set; }
    [ProtoMember(102)] public string? MilestoneKey { get; set; }
}
