namespace Hollyrest;

/// What happens to the player's game, whatever screen is open. Each keeps its number.
public enum GameEvent
{
    /// Carries the new content.
    OnGameDataChanged,
    OnGameConfigChanged,
    /// Carries the player's inventory.
    OnInventoryChanged = 3,
    SyncWithInventory,
    OnIAPSuccess,
    OnCurrencyRewardAnimationEnded,
    OnPlayerXpChanged,
    /// Carries the new level.
    OnPlayerLevelUp,
    OnNewMessages = 10,
    /// Carries the number of unread messages.
    OnUnreadChanged,
    /// Carries a bool.
    OnStoreBadgeCountUpdated,
    OnStoreBadgeCountSet,
    OnVotingRoundFinished,
    OnVotesSubmitted,
    OnAchievementDataUpdated,
    OnAdsRewardedReward,
    OnClubChanged,
    OnFreeUseCountdownEnded,
    OnLeaderboardClubsShown,
    OnLeaderboardMyClubsShown,
    OnDesignJoinClubTabPressed,
    OnDesignMyClubTabPressed,
    OnLeaveClubConfirmed,
    OnLeaveClubCanceled,
    OnClubInventoryChanged,
    OnDesignSubmitted = 28,
    OnSeasonPassUpdated,
    OnSeasonPassPurchased,
    OnSeedPackSelected,
    OnStartNurture,
    OnInitiateGrow,
    OnFailedGrow,
    OnClaimCollectionPrize,
    OnNurtureProgressChanged,
    OnNurtureItemUnlocked,
    InviteRewardsUpdated,
    InviteRewardClaimed,
    OnClaimedDaily,
    OnNurtureSproutBadgeCountdownEnded,
    OnNurtureSproutBadgeButtonPressed,
    OnNurtureSproutSend,
    OnNurtureProgressPressed,
    OnNurtureSproutClaim,
    OnNurtureSproutBadgeCountdownStarted,
    OnInviteFinished,
    OnRerender,
    OnAdsVideoAdsConfigurationLoaded,
    OnCoopStateUpdated,
    OnClaimEndlessOffer,
    OnEndlessOfferEnded,
    OnNewCoopEvent,
    /// Carries the event's id.
    OnCoopEventEnded,
    OnCoopNewInvitationReceived,
    NurtureSelected,
    /// Carries whether there is a connection.
    OnFBConnectionChanged,
    SeedPackBoxOpened,
    SeedPackBoxClosed,
    OnShowOfferWall,
    OnFBFriendsUpdated,
    OnFriendsUpdated,
    OnContactsUpdated,
    CacheCleared = 65,
    /// Carries the icon's address.
    CategoryIconDownloaded,
    /// Carries the gifting data.
    OnGiftingStateUpdated,
    OnPhotoPermissionsDenied,
    OnNurtureGiftStatusUpdated,
    OnNurtureGiftReceived,
    OnNurtureGiftSent,
    /// The server has said how the wheel stands.
    OnGiftingWheelUpdated,
    /// The server has said which gardens the player has handed in. Carries the challenges of those that the game didn't know of.
    OnEntriesUpdated,
}
