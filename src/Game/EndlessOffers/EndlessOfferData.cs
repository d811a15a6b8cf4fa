using Tollmere.Transactions;
using Verrow.Common.LoginRewards;

namespace Hollyrest;

/// An endless offer and the player's progress in it. Its steps unlock one after the other, and are either free or sold as listings of a storefront.
public sealed class EndlessOfferData(EndlessOfferCMSData cms, RewardTrackData steps, StoreFrontData? shelf)
{
    public int Id => cms.Id;
    public string Name => GlobalData.GameData?.EndlessOffers.GetLocalized(cms.Id)?.Name ?? cms.Name ?? "";

    /// Number of columns in which the steps are arranged. Below 2, there is a single one.
    public int ColumnCount => cms.ColumnCount;
    public int PopupImageId => cms.PopupImageId;
    public int StoreImageId => cms.StoreImageId;
    public int FeedImageId => cms.FeedImageId;
    public List<int> BundleImageIds => cms.BundleImageIds;
    public int RewardTrackId => cms.Track;

    public long End => cms.End;
    public bool IsWithinPeriod => cms.Start <= Time.Now && Time.Now < cms.End;

    /// Whether the offer is active, even if the player has completed it.
    public bool IsRunning => cms.Enabled && IsWithinPeriod;
    public bool IsAvailable => IsRunning && !IsCompleted;

    /// Number of steps. They are claimed in order, whatever progress the reward track requires.
    public int Count => steps.CMSData?.Rewards.Count ?? 0;
    public int NextReward => steps.NextRewardIndex;
    public int Progress => steps.Progress;

    /// Whether all steps are claimed. Never true for an offer that loops.
    public bool IsCompleted => NextReward >= Count;
    public bool IsLoop => steps.CMSData is { IsLoop: true };

    public void Set(RewardTrackProgressDto? progress) => steps.Set(progress);

    /// Null when the next step is for free.
    public StoreItemData? NextListing => GetStoreItemData(NextReward);
    public bool NextOfferIsFree => NextListing is null or { IsFree: true };
    public List<LineItem> NextRewards => GetRewards(NextReward);

    public bool CanUnlock(int index) => index == NextReward;
    public bool IsStoreListing(int index) => StepAt(index) is [{ t: Tollmere.Econ.Table.StoreListings }, ..];

    /// Null for a step that is for free.
    public StoreItemData? GetStoreItemData(int index) =>
        IsStoreListing(index) && GlobalData.GameData?.StoreListings[StepAt(index)[0].id] is { ListingId: { } id } ? shelf?.GetItemData(id) : null;

    public List<LineItem> GetRewards(int index)
    {
        if (!IsStoreListing(index)) return StepAt(index);
        if (GetStoreItemData(index) is { } listing) return listing.Rewards;
        Log.LogChannel($"StoreItemData is null | StoreListingId: {GlobalData.GameData?.StoreListings[StepAt(index)[0].id]?.ListingId} | EndlessOfferId: {Id}");
        return [];
    }

    List<LineItem> StepAt(int index) => index >= 0 && index < Count ? steps.GetRewards(index) ?? [] : [];

    public IEnumerable<LineItem> GetAllRewards() => Enumerable.Range(0, Count).SelectMany(GetRewards);

    // ---- viewed state ----

    string SaveKey => $"EndlessOffer_{Id}";
    public bool WasViewed() => StoreUtils.IsStoreItemViewed(SaveKey);
    public void SetWasViewed() => StoreManager.SaveStoreItemViewed(SaveKey, true);
}
