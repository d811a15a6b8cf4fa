using Kinloft.Common.Actions;
using Kinloft.Common.PlayerXp.Actions;
using Kinloft.Common.Quests.Offline;
using ProtoBuf;

namespace Kinloft.Common;

/// Something the client has already done on its own and reports to the server afterwards.
[ProtoContract]
[ProtoInclude(100000, typeof(TransactionClientAction))]
[ProtoInclude(100001, typeof(InternalPurchaseAction))]
[ProtoInclude(100002, typeof(PlayerXpLevelUpAction))]
[ProtoInclude(100003, typeof(PlayerXpMigrateAction))]
[ProtoInclude(100004, typeof(PlayerXpDebugGrantAction))]
[ProtoInclude(100010, typeof(ActivateQuestsClientAction))]
[ProtoInclude(100011, typeof(MarkQuestsReadyToClaimClientAction))]
[ProtoInclude(100012, typeof(MarkQuestMilestonesReadyToClaimClientAction))]
[ProtoInclude(100013, typeof(CompleteQuestClientAction))]
[ProtoInclude(100014, typeof(ClaimQuestMilestoneClientAction))]
public class ClientAction
{
    /// Names the action in the server's answer.
    [ProtoMember(1)] public string? Id { get; set; } = Guid.NewGuid().ToString("N");

    /// Ticks in UTC; successive actions have rising values.
    [ProtoMember(2)] public long Timestamp { get; set; }

    [ProtoMember(3)] public float SecondsSinceSessionStart { get; set; }

    /// The configuration revision that the client used.
    [ProtoMember(4)] public string? AutoConfigGitHash { get; set; }

    public override string ToString() =>
        $"Type: {GetType().FullName} | Id: {Id} | TimeStamp: {new DateTime(Timestamp)} | SecondsSinceStart: {SecondsSinceSessionStart}";
}
