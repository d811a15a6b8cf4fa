namespace Verrow.Common;

/// The server's features that can be switched on and off.
public static class VerrowFeatures
{
    public const string UserTitles = nameof(UserTitles);
    public const string InboxUnreadCount = nameof(InboxUnreadCount);
    public const string RedisSharding = nameof(RedisSharding);
    public const string TopLooksInboxResults = nameof(TopLooksInboxResults);
    public const string CachedEntriesIdsList = nameof(CachedEntriesIdsList);
    public const string RezozoReve = nameof(RezozoReve);
    public const string LoginRewards = nameof(LoginRewards);
    public const string SeasonalLeaderboards = nameof(SeasonalLeaderboards);
    public const string RegionalLeaderboards = nameof(RegionalLeaderboards);
    public const string BackgroundProgressUpdate = nameof(BackgroundProgressUpdate);
    public const string SocialInvites = nameof(SocialInvites);
    public const string SproutShare = nameof(SproutShare);
    public const string OptimizedEntriesDetails = nameof(OptimizedEntriesDetails);
    public const string NurtureCollection = nameof(NurtureCollection);
    public const string MissingEntryInboxCheck = nameof(MissingEntryInboxCheck);
    public const string Rerendering = nameof(Rerendering);
    public const string FriendsInviteTrackCheck = nameof(FriendsInviteTrackCheck);
    public const string NurtureCollectionMinMaxPulls = nameof(NurtureCollectionMinMaxPulls);
    public const string MutateItemsAsyncV2 = nameof(MutateItemsAsyncV2);
    public const string EndlessOffer = nameof(EndlessOffer);
    public const string EntriesRedisListStructure = nameof(EntriesRedisListStructure);
    public const string EntryRewardProcessingV2 = nameof(EntryRewardProcessingV2);
    public const string SpawnerRestrictionValidations = nameof(SpawnerRestrictionValidations);
    public const string CoopEvents = nameof(CoopEvents);
    public const string NurtureCollectionV2 = nameof(NurtureCollectionV2);
    public const string CoopEventsV2 = nameof(CoopEventsV2);
    public const string ServerPushNotifications = nameof(ServerPushNotifications);
    public const string AddressBook = nameof(AddressBook);
    public const string PhoneVerification = nameof(PhoneVerification);
    public const string Friends = nameof(Friends);
    public const string CollectionsTradeUpV2 = nameof(CollectionsTradeUpV2);
    public const string OTPLeaderboard = nameof(OTPLeaderboard);
    public const string Borrowing = nameof(Borrowing);
    public const string AllFriendIdsCache = nameof(AllFriendIdsCache);
    public const string SearchFriendsSQL = nameof(SearchFriendsSQL);
    public const string Community = nameof(Community);
    public const string FriendsGifting = nameof(FriendsGifting);
    public const string GiftingWheel = nameof(GiftingWheel);
    public const string Localization = nameof(Localization);
    public const string SeedPackGifting = nameof(SeedPackGifting);
    public const string RVAdsPlacementV2 = nameof(RVAdsPlacementV2);
    public const string SyncUser = nameof(SyncUser);
    public const string NURezozoReveUDStoreListing = nameof(NURezozoReveUDStoreListing);

    public static IReadOnlyList<string> Features { get; } = Array.AsReadOnly<string>(
    [
        UserTitles, InboxUnreadCount, RedisSharding, TopLooksInboxResults, CachedEntriesIdsList, RezozoReve, LoginRewards,
        SeasonalLeaderboards, RegionalLeaderboards, BackgroundProgressUpdate, SocialInvites, SproutShare,
        OptimizedEntriesDetails, NurtureCollection, MissingEntryInboxCheck, Rerendering, FriendsInviteTrackCheck,
        NurtureCollectionMinMaxPulls, MutateItemsAsyncV2, EndlessOffer, EntriesRedisListStructure, EntryRewardProcessingV2,
        SpawnerRestrictionValidations, CoopEvents, NurtureCollectionV2, CoopEventsV2, ServerPushNotifications, AddressBook,
        PhoneVerification, Friends, CollectionsTradeUpV2, OTPLeaderboard, Borrowing, AllFriendIdsCache, SearchFriendsSQL,
        Community, FriendsGifting, GiftingWheel, Localization, SeedPackGifting, RVAdsPlacementV2, SyncUser,
        NURezozoReveUDStoreListing,
    ]);
}
