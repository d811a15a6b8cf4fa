using ProtoBuf;

namespace Kinloft.Common.Quests;

[ProtoContract]
public class ActivateQuestsRequest : Request
{
    [ProtoMember(1)] public List<string>? Keys { get; set; }
}

[ProtoContract]
public class ActivateQuestsResponse
{
    [ProtoMember(1)] public List<string>? Activated { get; set; }

    /// By the keys of the quests that weren't activated.
    [ProtoMember(2)] public Dictionary<string, Error>? Errors { get; set; }
}

[ProtoContract]
public class ReadyToClaimQuestsRequest : Request
{
    [ProtoMember(1)] public List<string>? Keys { get; set; }
}

[ProtoContract]
public class ReadyToClaimQuestsResponse
{
    [ProtoMember(1)] public List<string>? ReadyToClaim { get; set; }
}

[ProtoContract]
public class ReadyToClaimQuestMilestonesRequest : Request
{
    [ProtoMember(1)] public List<string>? Keys { get; set; }
}

[ProtoContract]
public class ReadyToClaimQuestMilestonesResponse
{
    [ProtoMember(1)] public List<string>? ReadyToClaimMilestones { get; set; }
}

[ProtoContract]
public class CompleteQuestResponse
{
    [ProtoMember(1)] public InventoryTransactionResponse? Inventory { get; set; }
    [ProtoMember(2)] public List<string>? ActivatedQuests { get; set; }
}

[ProtoContract]
public class ClaimQuestMilestoneResponse
{
    [ProtoMember(1)] public InventoryTransactionResponse? Inventory { get; set; }
}

/// All quests there are, by their keys.
[ProtoContract]
public class QuestManifestResponse<TQuest, TGroup> : IVersionedResponse where TQuest : QuestDto where TGroup : QuestGroupDto
{
    [ProtoMember(1)] public Dictionary<string, TQuest>? Quests { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
    [ProtoMember(3)] public Dictionary<string, TGroup>? Groups { get; set; }
}

/// How far the player is, by the keys of quests and milestones.
[ProtoContract]
public class QuestStatusResponse<TProgress> where TProgress : QuestProgressDto
{
    [ProtoMember(1)] public HashSet<string>? Completed { get; set; }
    [ProtoMember(2)] public HashSet<string>? ReadyToClaim { get; set; }
    [ProtoMember(3)] public Dictionary<string, TProgress>? Active { get; set; }
    [ProtoMember(4)] public HashSet<string>? ReadyToClaimMilestone { get; set; }
}
