using Hollyrest.Backend.Economy;
using Verrow.Common;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Inbox;

/// Something for a player's inbox. About the same, nobody is written to twice.
sealed record Mail(MessageTypes Kind, string About, DateTime Sent, IReadOnlyList<LineItemAdjustmentDto> Rewards)
{
    /// The letter whose words it has; results have none.
    public int? Template { get; init; }

    /// The game's view that shows it.
    public string Layout { get; init; } = "MessageLayout";

    /// A JSON object that the view reads.
    public string Details { get; init; } = "{}";

    /// Under what its contents are booked.
    public Reason Reason => Kind switch
    {
        MessageTypes.EntryRewardMessage => new(
            Rewards.Count > 1 ? VerrowLedgerEntryType.EventWinRewards5x : VerrowLedgerEntryType.EventWinRewards4x, Reference: About),
        MessageTypes.AdsDiamondRewards => new(VerrowLedgerEntryType.OfferwallRedeem, ReferenceType.OfferwallConversion, About),
        _ => new(VerrowLedgerEntryType.MiscInbox, Reference: About),
    };

    public string Id { get; init; } = Guid.NewGuid().ToString("N");
    public DateTime? Read { get; init; }
    public DateTime? Claimed { get; init; }
}
