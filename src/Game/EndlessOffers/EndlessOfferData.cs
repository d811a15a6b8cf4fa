using Tollmere.Transactions;

namespace Hollyrest;

/// Offers of which each opens the next, and how far the player has come. Some steps are for free, others are sold on a shelf of the store.
public sealed class EndlessOfferData(EndlessOfferCMSData cms, RewardTrackData steps, StoreFrontData? shelf)
{
    public int Id => cms.Id;
    public int StoreImageId => cms.StoreImageId;
    public long End => cms.End;
    public bool IsAvailable => cms.Start <= Time.Now && Time.Now < cms.End && !steps.IsCompleted;

    /// Null when the next step is for free.
    public StoreItemData? NextListing => NextStep is [{ t: Tollmere.Econ.Table.StoreListings } sold, ..] && GlobalData.GameData?.StoreListings[sold.id] is { ListingId: { } id } ? shelf?.GetItemData(id) : null;

    public bool NextOfferIsFree => NextListing is null or { IsFree: true };
    public List<LineItem> NextRewards => NextListing?.Rewards ?? NextStep ?? [];

    List<LineItem>? NextStep => steps.IsCompleted ? null : steps.GetRewards(steps.NextRewardIndex);
}
