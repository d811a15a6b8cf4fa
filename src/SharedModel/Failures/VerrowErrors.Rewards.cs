/*
 * Supplies the errors for the store, reward tracks, login rewards, the season pass, store
 * listings, endless offers and RV placements. Callers return the stored values and do not build
 * their own, so the number for a given failure is set in one place. Several groups deal with
 * tracks or rewards and use similar names, so choose the group by the feature that failed and then
 * the member.
 */
using Kinloft.Common;
using static Kinloft.Common.ErrorCatalogue;

namespace Verrow.Common.Infrastructure;

public static partial class VerrowErrors
{
    public static class Store
    {
        public static Error InvalidCostId { get; } = Define(-16000);
        public static Error InvalidRewardId { get; } = Define(-16001);
        public static Error InvalidCommodity { get; } = Define(-16002);
        /// <summary>
        /// Concerns a commodity that has expired, whereas -16002 is for one that is invalid.
        /// </summary>
        public static Error ExpiredCommodity { get; } = Define(-16003);
        public static Error InvalidDynamicBundleDate { get; } = Define(-16004);
        public static Error ItemNotFound { get; } = Define(-16005);
        public static Error ItemNotUnlocked { get; } = Define(-16006);
    }

    public static class RewardsTrack
    {
        public static Error TrackIsNotActive { get; } = Define(-31000, "The requested track is not active.");
        /// <summary>
        /// States a rule of reward tracks: progress may stay or grow but not go down. Other
        /// unacceptable adjustments have -31008.
        /// </summary>
        public static Error ProgressCannotBeDecreased { get; } = Define(-31001);
        public static Error RewardAlreadyClaimed { get; } = Define(-31002);
        public static Error TrackAlreadyCompleted { get; } = Define(-31003);
        public static Error InvalidRewardIndex { get; } = Define(-31004);
        /// <summary>
        /// Tells a reward that is still locked from one already taken (-31002) and from an index
        /// that is invalid (-31004).
        /// </summary>
        public static Error RewardIsNotYetUnlocked { get; } = Define(-31005);
        public static Error TrackNotFound { get; } = Define(-31006);
        public static Error RewardsClaimFailed { get; } = Define(-31007);
        public static Error InvalidAdjust { get; } = Define(-31008);
        public static Error InvalidRewardTrackId { get; } = Define(-31009);
        public static Error NoRewardsInTrack { get; } = Define(-31010);
    }

    /// <summary>
    /// The seven day and thirty day rewards have separate codes for missing configuration, -32001
    /// and -32002. Only the seven day track has one for a missing assignment in the metadata,
    /// -32003.
    /// </summary>
    public static class LoginRewards
    {
        public static Error TrackNotPartOfLoginRewards { get; } = Define(-32000);
        public static Error SevenDaysLoginRewardsNotConfigured { get; } = Define(-32001);
        public static Error ThirtyDaysLoginRewardsNotConfigured { get; } = Define(-32002);
        public static Error SevenDaysTrackNotAssignedInMetadata { get; } = Define(-32003);
    }

    public static class SeasonPass
    {
        public static Error InvalidPassId { get; } = Define(-33000);
        public static Error UserIsNotPaid { get; } = Define(-33001, "User has not paid for this track.");
        /// <summary>
        /// The text calls it a garden pass although the group is SeasonPass; both mean the same
        /// feature here, so search for both terms.
        /// </summary>
        public static Error NoActivePassData { get; } = Define(-33002, "There is no active garden pass configured for the current time.");
        public static Error InvalidPassIdType { get; } = Define(-33003);
        public static Error TrackNotPartOfPass { get; } = Define(-33004);
        /// <summary>
        /// Friends has the same name under -35001, and RewardsTrack reports a bad index as
        /// InvalidRewardIndex, -31004.
        /// </summary>
        public static Error RewardIndexNonExistent { get; } = Define(-33005);
        public static Error InvalidProgressAmount { get; } = Define(-33006);
        public static Error InvalidAdjustRequest { get; } = Define(-33007);
        public static Error SeasonPassNotSet { get; } = Define(-33008);
    }

    public static class StoreListing
    {
        public static Error CannotDebit { get; } = Define(-42000);
        /// <summary>
        /// Means the listing is unknown to the administration; one that is not valid is -42002.
        /// </summary>
        public static Error StoreListingDoesNotExistInAdmin { get; } = Define(-42001, "The store listing does not exist in the administration");
        public static Error StoreListingNotValid { get; } = Define(-42002);
    }

    public static class EndlessOffer
    {
        public static Error StoreListingNotActiveInAnyOffer { get; } = Define(-43000);
        public static Error InactiveEndlessOffer { get; } = Define(-43001);
        public static Error InvalidTrackIdForEndlessOffer { get; } = Define(-43002);
        public static Error InvalidEndlessOfferId { get; } = Define(-43003);
        public static Error InvalidCommodityKeyStructure { get; } = Define(-43004);
        public static Error InvalidStoreListingCommodityKey { get; } = Define(-43005);
        public static Error InvalidStoreListingName { get; } = Define(-43006);
        /// <summary>
        /// States a rule for offers: one step holds either store listings or commodities, not both.
        /// </summary>
        public static Error CannotMixStoreListingsWithCommoditiesInStep { get; } = Define(-43007);
        /// <summary>
        /// Depends on how far the user has come, so a listing refused now can be right at another
        /// point of the offer.
        /// </summary>
        public static Error InvalidStoreListingForCurrentProgress { get; } = Define(-43008);
    }

    /// <summary>
    /// Separates an unknown placement (-54001) from a disabled one (-54002) and from an empty
    /// mapping (-54005), which concerns the whole mapping and not one name.
    /// </summary>
    public static class RVPlacements
    {
        public static Error InvalidPlacementName { get; } = Define(-54000);
        public static Error PlacementNotFound { get; } = Define(-54001);
        public static Error PlacementDisabled { get; } = Define(-54002);
        public static Error NoRewardsConfigured { get; } = Define(-54003);
        public static Error InvalidRandomReward { get; } = Define(-54004);
        public static Error PlacementMappingEmpty { get; } = Define(-54005);
    }
}
