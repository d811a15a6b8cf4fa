using Kinloft.Common.Actions;
using Kinloft.Common.PlayerXp.Actions;
using Kinloft.Common.Quests.Offline;
using ProtoBuf;

namespace Kinloft.Common;

/// Something the client has already done on its own and reports to the server afterwards.
[ProtoContract]
[ProtoInclude(100000 + ClientActionOrder.Transaction, typeof(TransactionClientAction))]
[ProtoInclude(100000 + ClientActionOrder.InternalPurchase, typeof(InternalPurchaseAction))]
[ProtoInclude(100000 + ClientActionOrder.PlayerXpLevelUp, typeof(PlayerXpLevelUpAction))]
[ProtoInclude(100000 + ClientActionOrder.MigrateXpConfig, typeof(PlayerXpMigrateAction))]
[ProtoInclude(100000 + ClientActionOrder.DebugGrantXp, typeof(PlayerXpDebugGrantAction))]
[ProtoInclude(100000 + ClientActionOrder.ActivateMultipleQuests, typeof(ActivateQuestsClientAction))]
[ProtoInclude(100000 + ClientActionOrder.MarkQuestsReadyToClaim, typeof(MarkQuestsReadyToClaimClientAction))]
[ProtoInclude(100000 + ClientActionOrder.MarkQuestMilestonesReadyToClaim, typeof(MarkQuestMilestonesReadyToClaimClientAction))]
[ProtoInclude(100000 + ClientActionOrder.CompleteQuest, typeof(CompleteQuestClientAction))]
[ProtoInclude(100000 + ClientActionOrder.ClaimQuestMilestone, typeof(ClaimQuestMilestoneClientAction))]
public class ClientAction
{
    /// Id of the action in the server's response.
    [ProtoMember(1)] public string? Id { get; set; } = Guid.NewGuid().ToString("N");

    /// Ticks in UTC; successive actions have rising values.
    [ProtoMember(2)] public long Timestamp { get; set; }

    [ProtoMember(3)] public float SecondsSinceSessionStart { get; set; }

    /// The configuration revision that the client used.
    [ProtoMember(4)] public string? AutoConfigGitHash { get; set; }

    public override string ToString() =>
        $"Type: {GetType().FullName} | Id: {Id} | TimeStamp: {new DateTime(Timestamp)} | SecondsSinceStart: {SecondsSinceSessionStart}";
}

/// Tells the actions apart on the wire. Those from 5 to 9 are actions that this game doesn't have.
public static class ClientActionOrder
{
    public const int Transaction = 0;
    public const int InternalPurchase = 1;
    public const int PlayerXpLevelUp = 2;
    public const int MigrateXpConfig = 3;
    public const int DebugGrantXp = 4;
    public const int RefreshRotatingShopStock = 5;
    public const int ForceRefreshRotatingShop = 6;
    public const int InitializeRotatingShopTutorial = 7;
    public const int RotatingShopPurchase = 8;
    public const int ActivateSingleQuest = 9;
    public const int ActivateMultipleQuests = 10;
    public const int MarkQuestsReadyToClaim = 11;
    public const int MarkQuestMilestonesReadyToClaim = 12;
    public const int CompleteQuest = 13;
    public const int ClaimQuestMilestone = 14;
}
