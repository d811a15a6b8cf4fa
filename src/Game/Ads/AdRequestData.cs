using Hollyrest;
using Kinloft.Common;
using Kinloft.Common.Ads;
using Tollmere.Transactions;

namespace Tollmere.Ads;

/// A video that somebody has asked for, until its reward is there.
public sealed class AdRequestData(string placement)
{
    public string Placement { get; } = placement;

    /// Whether there was one.
    public bool IsAvailable { get; set; }

    /// What it earns, once it is shown.
    public VideoData? VideoData { get; set; }

    /// Watched to its end.
    public bool VideoCompleted { get; set; }

    /// Nothing more comes: it is paid for, or the player has left early.
    public bool IsFinished { get; set; }

    public int WatchCount
    {
        get => VideoData?.WatchCount ?? 0;
        set => VideoData?.WatchCount = value;
    }

    /// The server's answer brings the rewards.
    public Response<RewardedAdsDirectClaimResponse>? Response
    {
        get;
        set
        {
            field = value;
            var given = value?.Data?.InventoryTransactionResponse?.Adjustments?.Adjustments;
            Rewards = given is null ? null : StoreUtilities.ToLineItems(given);
        }
    }

    public bool IsSuccess => Response is { IsSuccess: true };
    public List<LineItem>? Rewards { get; private set; }
}
