namespace Hollyrest;

/// Events of the player's game, independent of the open screen. The numeric values are fixed.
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
    /// Carries true when the store badges have to be refreshed.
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
    /// Carries a bool: whether the player is signed in with Facebook.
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
    /// Raised when the server has sent the state of the wheel.
    OnGiftingWheelUpdated,
    /// Raised when the server has sent the list of gardens that the player has submitted. Carries the ids of the challenges whose entries are new to the game.
    OnEntriesUpdated,
}
