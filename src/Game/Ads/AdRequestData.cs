using Hollyrest;
using Kinloft.Common;
using Kinloft.Common.Ads;
using Tollmere.Transactions;

namespace Tollmere.Ads;

/// Request for a rewarded video, from the tap until the reward has arrived.
public sealed class AdRequestData(string placement)
{
    public string Placement { get; } = placement;

    public bool IsAvailable { get; set; }

    /// Reward and limits of the placement.
    public VideoData? VideoData { get; set; }

    public bool VideoCompleted { get; set; }

    /// Whether the request is over: the reward was claimed, the claim failed, the player left early, or the video couldn't be shown.
    public bool IsFinished { get; set; }

    public int WatchCount
    {
        get => VideoData?.WatchCount ?? 0;
        set => VideoData?.WatchCount = value;
    }

    /// Response to the claim, which contains the rewards.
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
