using Hollyrest.Backend.Economy;
using Verrow.Common;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Inbox;

/// Message for a player's inbox. Players get only one message with the same About.
sealed record Mail(MessageTypes Kind, string About, DateTime Sent, IReadOnlyList<LineItemAdjustmentDto> Rewards)
{
    /// Id of the letter that contains the text; null for results.
    public int? Template { get; init; }

    /// Name of the game's view for this message.
    public string Layout { get; init; } = "MessageLayout";

    /// A JSON object that the view reads.
    public string Details { get; init; } = "{}";

    /// Reason under which the rewards are booked in the ledger.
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
