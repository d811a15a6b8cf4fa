using Verrow.Common.Constants;

namespace Tollmere;

/// Names of save files and of the keys in them. Compatibility: existing saves contain these names, so they must not change.
/// Files that several classes use are listed here, so that their keys don't collide. A file with a single owner can be named there instead.
public static class SaveKeys
{
    /// In the player's folder.
    public static class Paths
    {
        public const string VotedChalleneges = "voting/VotedEntries";
        public const string PlayerSettingsFilename = "player_settings";
        public const string DeviceSettingsFilename = "device_settings";
        public const string FirebaseTrackingFileName = "firebaseTracker";
        public const string TermsOfServiceFileName = "TermsOfService";
        public const string AnalyticsFilename = "analytics_flags";
        public const string CoopFilename = "coop";
        public const string InventoryFilename = "inventory";
        public const string GiftingClientFilename = "gifting_client";
        public const string GiftingServerFilename = "gifting";
        public const string ViewedStoreItems = "items/ViewedStoreItems.json";
        public const string TopLooksLeaderboards = "leaderboards/TopLooksLeaderboards.json";
        public const string AdsFileName = "ads.json";
        public const string UserProfileImage = "ProfilePicture.jpg";
        public const string UserProfilePreviousImage = "PreviousProfilePicture.jpg";
    }

    /// Stored in the player's settings, which the server syncs between devices.
    public static class PushNotificationFlags
    {
        public const string PlayerSettingsFileName = Paths.PlayerSettingsFilename;
        public const string DailyRewardPopupSeenKey = "dailyRewardPopupSeen";
        public const string ChallengeSubmitPopupSeenKey = "challengeSubmitPopupSeen";
        public const string FirstBootPopupSeenKey = "firstBootPopupSeen";
        public const string ChallengeResultsPopupSeenKey = "challengeResultsPopupSeen";
        public const string ChallengeResultsSeenCountKey = "challengeResultSeenCount";
        public const string NUF2HourSeen = "NUF2HourSeen";
        public const string NUF24HourSeen = "NUF24HourSeen";
    }

    public static class DeviceFlags
    {
        public const string Filename = Paths.DeviceSettingsFilename;
        public const string Enabled = "notifications";
        public const string AudioEnabled = "audioEnabled";
        public const string AudioSfxEnabled = "audioSfxEnabled";
        public const string AudioSfxVolume = "audioSfxVolume";
        public const string AudioMusicEnabled = "audioMusicEnabled";
        public const string AudioMusicVolume = "audioMusicVolume";
    }

    /// Stored in DeviceFlags.Filename.
    public static class Sharing
    {
        public const string DateTimeLastShareTopDesignPopup = "date_time_last_share_top_design_popup";
    }

    /// Counters for analytics. The same file also has a key for each event that was sent.
    public static class FirebaseFlags
    {
        public const string Filename = Paths.FirebaseTrackingFileName;
        public const string SessionCountKey = "sessionCount";
        public const string SecondsPlayedKey = "secondsPlayed";
        public const string VirtualPurchaseCountKey = "virtualPurchaseCountKey";
        public const string DailyRewardsCollectedKey = "dailyRewardsCollectedKey";
        public const string TotalDiamondsSpentKey = "totalDiamondsSpentKey";
    }

    /// Stored only on the server.
    public static class ProfileFlags
    {
        public const string FileName = "profile";
        public const string ProfilePictureSourceKey = "profile_picture_source";

        public static class ProfilePictureSourceValues
        {
            public const string Facebook = "facebook";
            public const string Gallery = "gallery";
        }
    }

    public static class Inventory
    {
        public const string FileName = Paths.InventoryFilename;
        public const string NewItemIDs = "newItemIDs";
    }

    /// Shares its file with FriendsFlags.
    public static class CoopFlags
    {
        public const string FileName = Paths.CoopFilename;
        public const string LastEventPlayedId = "last_event_played_id";
        public const string WelcomePopupSeenId = "last_welcome_popup_seen_id";
        public const string CurrentCoop = "current_coop_id";
        public const string CurrentCoopCompletion = "coop_completion";
        public const string LastTeamCount = "coop_last_team_count";
        public const string LastPrizeSeenId = "last_prize_seen_id";
        public const string HasOldTitle = "coop_has_old_title";

        public static string CurrentCoopPartner(int index) => $"partner{index}";
    }

    /// Shares its file with CoopFlags.
    public static class FriendsFlags
    {
        public const string FileName = Paths.CoopFilename;
        public const string WelcomeSeen = "welcome_seen";
        public const string CoopToFriendToolTipSeen = "coopfriend_seen";
        public const string CoopToFriendChallengeSeen = "coopchallenge_seen";
        public const string ContactsLinked = "contacts_linked";

        /// A file of its own, whose keys are the friends' ids.
        public const string FriendsSeen = "friends_seen";
    }

    public static class GiftingClientFlags
    {
        public const string Filename = Paths.GiftingClientFilename;
        public const string SeenClaimGifts = "seen_claim_gifts";
    }

    public static class GiftingServerFlags
    {
        public const string Filename = Paths.GiftingServerFilename;
        public const string NUFFriendsGiftingComplete = ConstGifting.FriendsGiftingNUFCompletedFlag;
        public const string NUFWheelComplete = ConstGifting.CompletedGiftWheelNUFKey;
    }

    public static class TermsOfService
    {
        public const string Accepted = "termsAccepted";
    }

    public static class Ads
    {
        public const string Filename = Paths.AdsFileName;
        public const string ChallengeCount = "challenge_count";
        public const string ChallengeCountExpiry = "challenge_count_until";

        /// Stored in Paths.PlayerSettingsFilename, which the server syncs between devices.
        public const string HasDoneIAP = "has_done_IAP";

        public static string PlacementCooldown(string placement) => $"placement_cooldown_{placement}";
    }

    public static class Analytics
    {
        public const string Filename = Paths.AnalyticsFilename;
        public const string CurrentSeasonPass = "season_pass_id";
        public const string NewUserSeasonPass = "new_user_season_pass_id";
        public const string NewUserSeasonPassEnrolled = "new_user_season_pass_enrolled";
        public const string InviteLink = "invite_link_uri";
        public const string IsInviteLinkSaved = "is_invite_link_saved";
    }

    public static class Nurture
    {
        public const string FileName = "NurtureConfiguration";
        public const string IsDesignRewardMaxWaterShownKey = "IsDesignRewardMaxWaterShown";
        public const string HasSproutPopupShownKey = "HasSproutPopupShown";
        public const string HasSproutBeenSharedKey = "HasSproutBeenShared";
        public const string LastShownRequestExpiredKey = "lastShownNurtureRequestExpiredID";

        public static string SeedPackSeen(int plant) => $"SeedPackSeen_{plant}";
    }

    /// Achievements whose toaster is still to be shown. Keys are their ids.
    public static class Achievements
    {
        public const string FileName = "Achievements";
    }

    /// Titles that the player has earned but not looked at yet. Keys are their ids.
    public static class Titles
    {
        public const string FileName = "PendingTitles";
    }

    public static class Settings
    {
        public const string FileName = "GameSettings";
        public const string IsAdConsentGrantedKey = "IsCPRAConsentGranted";
        public const string IsGDPRShownKey = "IsGDPRShown";
        public const string IsGDPRGrantedKey = "IsGDPRGranted";
    }

    /// Debug options, which all players of the device share.
    public static class Debug
    {
        public const string TimeOffset = "time_offset";
        public const string EndlessOfferUseMockStatus = "endless_offer_use_mock_status";
        public const string EndlessOfferUseMockClaim = "endless_offer_use_mock_claim";
        public const string ForceTopDesignPopup = "force_top_design_popup";
    }

    /// Progress in the tutorial. The same file also has a flag for each flow, under the flow's name, and flows can set others.
    public static class NUFFlags
    {
        public const string FileName = "nuf_persistentkeys";
        public const string FinishedNUFOnRails = "finishedNUFOnRails";
        public const string HasVotedOnce = "hasVotedOnce";
        public const string StoreBadgeEnabled = "storeBadgeEnabled";
        public const string InboxBadgeEnabled = "inboxBadgeEnabled";
        public const string AllNUFChallengesComplete = "allNUFChallengesComplete";
        public const string FirstPreviewTooltip = "firstPreviewTooltip";
        public const string MaxPreviewTooltip = "maxPreviewTooltip";
        public const string RequirementTooltip = "requirementTooltip";
        public const string FirstRequirementPlaced = "firstRequirementPlaced";
        public const string FirstItemPurchased = "nufItemPurchased";
        public const string NUFZeroOptionalLoss = "NUFZeroOptionalLoss";
        public const string MigratedOldChallenges = "MigratedOldChallenges";
        public const string ClaimedWelcomeBundle = "claimedWelcomeBundle";
        public const string ClaimedDailyReward = "claimedDailyReward";
        public const string ClaimedSeasonPassReward = "claimedSeasonPassReward";
        public const string HasClaimedAchievement = "hasClaimedAchievement";
        public const string HasClaimedSeriesPrize = "hasTakenSeriesPrize";
        public const string HasReadResult = "hasReadResult";
        public const string HasSelfFiltered = "hasSelfFiltered";
        public const string HasOpenedMyNursery = "hasOpenedMyNursery";
        public const string HasSeenNurtureWelcomePopup = "hasSeenNurtureWelcomePopup";
        public const string HasSeenWateringCanTutorial = "hasSeenWateringCanTutorial";
        public const string HasUsedNurtureBoost = "hasUsedNurtureBoost";
        public const string SeriesIntroPopupViewed = "seriesIntroPopupViewed";
        public const string SeriesFinishedPopupViewed = "seriesFinishedPopupViewed";
        public const string HasStartedNUFAnalytics = "hasStartedNUFAnalytics";
        public const string HasSeenSelectionScreen = "hasSeenSelectionScreen";

        /// Compatibility: existing saves have this flag under another name.
        public const string HasSeenDuplicateSeedPack = "hasSeenDuplicateWaterTutorial";

        public const string HasSeenInitialCommoditiesPopup = "hasSeenInitialCommoditiesPopup";
        public const string HasSeenItemSet = "hasSeenItemSet";
        public const string SeasonPassNUFTutorialPopupShown = "seasonPassNUFTutorialPopupShown";
        public const string FirstTitleTooltipShown = "firstTitleTooltip";
        public const string ViewedFirstSignIn = "viewedFirstSignIn";
        public const string CompletedFirstSignIn = "completedFirstSignIn";

        public static string ChallengeCompleted(string challenge) => $"{challenge}_Completed";
    }
}
