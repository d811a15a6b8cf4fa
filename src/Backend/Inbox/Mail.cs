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

    public LedgerEntryType Reason => Kind != MessageTypes.EntryRewardMessage ? VerrowLedgerEntryType.MiscInbox : Rewards.Count > 1 ? VerrowLedgerEntryType.EventWinRewards5x : VerrowLedgerEntryType.EventWinRewards4x;

    public string Id { get; init; } = Guid.NewGuid().ToString("N");
    public DateTime? Read { get; init; }
    public DateTime? Claimed { get; init; }
}
