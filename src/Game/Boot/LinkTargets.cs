namespace Hollyrest;

/// Where links lead: hollyrest://hollyrestapp/StorePopup, or …/?popup=StorePopup. Nothing else can be reached from outside.
static class LinkTargets
{
    /// A feature adds its line here. What an action passes to its callback receives the link's parameters.
    static readonly Dictionary<string, Action<LinkData, Action<SceneObject?>>> targets = new()
    {
        ["offerwall"] = static (_, _) => EventManager.Invoke(GameEvent.OnShowOfferWall),
        [nameof(ChallengeFeedScreen)] = Show<ChallengeFeedScreen>,
        [nameof(LeaderboardsScreen)] = Show<LeaderboardsScreen>,
        [nameof(NurseryScreen)] = static (link, onOpen) => Show<NurseryScreen>(link, screen =>
        {
            screen?.Get<NurseryScreen>()?.ShowMyNursery();
            onOpen(screen);
        }),
        [nameof(VotePreScreen)] = Show<VotePreScreen>,
        [nameof(ProfileScreen)] = Show<ProfileScreen>,
        [nameof(SettingsPopup)] = Queue<SettingsPopup>,
        [nameof(SignInPopup)] = Queue<SignInPopup>,
        [nameof(UsernamePopup)] = Queue<UsernamePopup>,
        [nameof(UploadPhotoPopup)] = Queue<UploadPhotoPopup>,
        [nameof(SelectTitlePopup)] = static (_, onOpen) => QueueTitlePopup(onOpen),
        [nameof(CPRAPopup)] = Queue<CPRAPopup>,
        [nameof(StorePopup)] = static (_, onOpen) => Engine.Get<StoreManager>()?.ShowStorePopup(onOpen: onOpen),
        [nameof(InviteFriendsPopup)] = static (link, onOpen) =>
        {
            if (Engine.Get<InviteManager>() is { Data.RewardTrackData: not null }) Queue<InviteFriendsPopup>(link, onOpen);
        },
        [nameof(FriendsSearchPopup)] = static (_, _) => { if (FriendsManager.IsFeatureEnabled) FriendsManager.OpenSearchPopup(true); },
        [nameof(FriendsPendingInvitesPopup)] = static (_, _) =>
        {
            if (FriendsManager.IsFeatureEnabled) Engine.Get<FriendsManager>()?.OpenPendingRequestsPopup();
        },
        [nameof(FriendsAddFromClubsPopup)] = Queue<FriendsAddFromClubsPopup>,
        [nameof(FriendsWelcomePopup)] = static (link, onOpen) =>
        {
            if (FriendsManager.IsFeatureEnabled) Queue<FriendsWelcomePopup>(link, onOpen);
        },
        [nameof(ClubsInfoPopup)] = Queue<ClubsInfoPopup>,
        [nameof(PhoneLinkingPopup)] = static (link, onOpen) =>
        {
            if (FriendsManager.IsFeatureEnabled) Queue<PhoneLinkingPopup>(link, onOpen);
        },
        [nameof(CoopInviteUsersPopup)] = static (link, onOpen) =>
        {
            if (GlobalData.CoopData is { TeamsAreFull: false }) QueueCoopPopup<CoopInviteUsersPopup>(link, onOpen);
        },
        [nameof(CoopInfoPopup)] = QueueCoopPopup<CoopInfoPopup>,
        [nameof(CoopGrandPrizeInfoPopup)] = QueueCoopPopup<CoopGrandPrizeInfoPopup>,
        [nameof(SeriesIntroPopup)] = static (link, onOpen) =>
        {
            if (GameConstants.Configs.NufSeriesId != 0) Queue<SeriesIntroPopup>(link, onOpen);
        },
        [nameof(VotingWelcomePopup)] = Queue<VotingWelcomePopup>,
        [nameof(WelcomeCollectionsPopup)] = Queue<WelcomeCollectionsPopup>,
        [nameof(NurtureRequestExplanationPopup)] = Queue<NurtureRequestExplanationPopup>,
        [nameof(GiftingFriendsPopup)] = static (_, _) => Engine.Get<GiftingManager>()?.OpenGiftingGiftsPopup(),
        [nameof(GiftingWheelScreen)] = static (_, _) => Engine.Get<GiftingManager>()?.TryOpenGiftingWheelScreen(),
        [nameof(LoginRewardPopup)] = static (_, _) =>
        {
            var gift = Engine.Get<StoreManager>()?.GetStoreFront("DailyRewardContext")?.GetItemData("Daily_Reward");
            Engine.Get<LoginRewardManager>()?.ShowPopup(gift);
        },
        [nameof(SeasonPassPopup)] = static (link, onOpen) =>
        {
            bool isForNewUsers = link["seasonpasstype"] == "NewUserSeasonPass" && Engine.Get<SeasonPassManager>() is { NewUserPassActive: true };
            var pass = isForNewUsers ? GlobalData.NewUserSeasonPassData : GlobalData.SeasonPassData;
            if (pass is not null) CanvasManager.Instance?.QueuePopup<SeasonPassPopup>(pass, onOpen: onOpen);
        },
        [nameof(SeasonPassSelectionPopup)] = static (_, onOpen) => QueueSeasonPassPopup<SeasonPassSelectionPopup>(onOpen),
        [nameof(SeasonPassTutorialPopup)] = static (_, onOpen) => QueueSeasonPassPopup<SeasonPassTutorialPopup>(onOpen),
        [nameof(SeasonPassInfoPopup)] = static (_, onOpen) => QueueSeasonPassPopup<SeasonPassInfoPopup>(onOpen),
        [nameof(SeasonPassInfoPopupV2)] = static (_, onOpen) => QueueSeasonPassPopup<SeasonPassInfoPopupV2>(onOpen),
        [nameof(AchievementsPopup)] = static (_, onOpen) =>
        {
            if (AchievementsManager.IsUnlocked) CanvasManager.Instance?.QueuePopup<AchievementsPopup>(onOpen: onOpen);
        },
        [nameof(OneTreePlantedInfoPopup)] = static (_, _) => Engine.Get<OTPManager>()?.OpenInfoPopup(0),
        [nameof(OneTreePlantedPurchasePopup)] = static (_, _) => Engine.Get<OTPManager>()?.TryOpenPurchasePopup(pushPopup: false),
        [nameof(ProgressionPopup)] = static (_, _) => UserLevelManager.ShowProgressionPopup(),
        [nameof(RateAppPopup)] = Queue<RateAppPopup>,
        [nameof(EndlessOfferPopup)] = static (link, onOpen) =>
        {
            if (!GameConstants.Configs.EndlessOffer.FeatureEnabled || Engine.Get<EndlessOfferManager>() is not { } manager) return;
            var named = manager.Offers.Find(offer => offer.IsRunning && $"{offer.Id}" == link["target"]);
            if ((named ?? manager.GetVisibleEndlessOffers().FirstOrDefault()) is { } shown) CanvasManager.Instance?.QueuePopup<EndlessOfferPopup>(shown, onOpen);
        },
    };

    public static void Open(LinkData link)
    {
        if (TryOpen(link.Route, link)) return;
        TryOpen(link["screen"], link);
        TryOpen(link["popup"], link);
        if (link.IsForCoop) Engine.Get<CoopManager>()?.HandleInvitationLink(link["user"]);
        // A friend's invitation also adds that friend. A link with invite=coop only leads into a team.
        bool isByFriend = link["invite"] is { Length: > 0 } and not "coop";
        if (isByFriend && int.TryParse(link["user"], out int friend) && friend != GlobalData.UserId) _ = Engine.Get<FriendsManager>()?.AddFriend(friend);
    }

    static bool TryOpen(string? name, LinkData link)
    {
        if (string.IsNullOrEmpty(name)) return false;
        if (!targets.TryGetValue(name, out var open))
        {
            Log.LogChannel($"No link leads to {name}");
            return false;
        }
        if (CanvasManager.Instance is { } canvas && canvas.IsTopPopup(name)) HandOver(canvas.TopPopup);
        else open(link, HandOver);
        return true;

        void HandOver(SceneObject? opened)
        {
            if (link.Query is { } query) opened?.Get<Panel>()?.HandleLink(query);
        }
    }

    /// For popups that need no data.
    static void Queue<T>(LinkData link, Action<SceneObject?> onOpen) where T : Panel => CanvasManager.Instance?.QueuePopup<T>(onOpen: onOpen);

    /// Opens a popup of the co-op event while the event is live.
    static void QueueCoopPopup<T>(LinkData link, Action<SceneObject?> onOpen) where T : Panel
    {
        if (Engine.Get<CoopManager>() is { IsEventLive: true }) Queue<T>(link, onOpen);
    }

    /// Opens the choice of titles if the player has any.
    static async void QueueTitlePopup(Action<SceneObject?> onOpen)
    {
        if (!GameConstants.Configs.TitleFeature || Engine.Get<UserManager>() is not { } user) return;
        if (await user.FetchTitlesToChoose() is { Count: > 0 } titles) CanvasManager.Instance?.QueuePopup<SelectTitlePopup>(titles, onOpen);
    }

    /// Opens a popup of the current season pass if the player has unlocked it.
    static void QueueSeasonPassPopup<T>(Action<SceneObject?> onOpen) where T : Panel
    {
        if (GlobalData.SeasonPassData is { IsLocked: false } pass) CanvasManager.Instance?.QueuePopup<T>(pass, onOpen);
    }

    static void Show<T>(LinkData link, Action<SceneObject?> onOpen) where T : Panel
    {
        if (CanvasManager.Instance is not { } canvas) return;
        canvas.LeavePopups();
        // A screen that was opened above others may show another player's data, or belong to another tab.
        if (canvas is { ScreensCount: 1 } && canvas.IsTopScreen<T>())
        {
            onOpen(canvas.TopScreen);
            return;
        }
        canvas.ClearScreenStack();
        canvas.Transition<T>(onOpen: onOpen);
    }
}
