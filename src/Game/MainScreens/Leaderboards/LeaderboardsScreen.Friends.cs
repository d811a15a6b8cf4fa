using Verrow.Common.Friends;

namespace Hollyrest;

// The player's friends, those who wait for an answer, and the ways to more of them.
public partial class LeaderboardsScreen
{
    const int FriendsTab = 1;
    const float FooterSpace = 128, Gap = 16, AboveBanner = 10, BelowBanner = 26, BelowEmptyHeader = 30;

    readonly Layout friendsMeadowTemplate = null!, friendRequestsTemplate = null!, friendTemplate = null!,
        suggestedTemplate = null!, friendHeaderTemplate = null!, emptyHeaderTemplate = null!, bannerTemplate = null!, sourceTemplate = null!, lockTemplate = null!;
    readonly CommunityFooterLayout communityFooterLayout = null!;

    /// The hills behind the bed of friends. They go up with the list.
    readonly Rectangle meadow = null!;
    readonly SceneObject goldenLight = null!;

    /// The tooltip that points at their tab.
    int pointer = -1;

    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    bool IsFriendsTab => selector.SelectedIndex == FriendsTab;

    /// For an answer, with a present, or for the first one that the player gives.
    static bool AreFriendsWaiting => Engine.Get<GiftingManager>() is { IsVisible: true } gifts
        && (Friends?.UnrepliedPendingCount > 0 || gifts.CommunityFooterBadgeCount > 0 || !gifts.IsNUFFriendsComplete && GiftingManager.CurrentGifts > 0);

    void ListenToFriends()
    {
        this.Listen(GameEvent.OnGiftingStateUpdated, () =>
        {
            if (IsFriendsTab && CanvasManager.Instance?.TopPopup is null) EventManager.Invoke(UIEvent.OnFriendsSectionShown);
        }, whileEnabled: true);
        foreach (var news in (GameEvent[])[GameEvent.OnFriendsUpdated, GameEvent.OnUnreadChanged, GameEvent.OnContactsUpdated, GameEvent.OnPlayerLevelUp])
            this.Listen(news, SetDirty, whileEnabled: true);
        this.Listen(UIEvent.OnPendingFetch, SetDirty, whileEnabled: true);
        // Whoever signs in here brings a picture along, and stands among his friends on both tabs.
        this.Listen(UIEvent.OnProfileImageChanged, () =>
        {
            SetDirty();
            if (!IsFriendsTab) _ = LoadPageData();
        }, whileEnabled: true);
        // What finding them brings has been had.
        this.Listen(UIEvent.OnAchievementsUpdated, SetDirty, whileEnabled: true);
        // Friendships also end on the profiles that the player looks at from here.
        this.Listen(GameEvent.OnFriendsUpdated, () => { if (!isArriving) _ = FollowFriends(); });
        // Some who are suggested here, too, may have been asked there.
        this.Listen(UIEvent.OnFriendsSearchPopupClosed, SetDirty);
    }

    /// Once, on the tab beside theirs.
    static bool IsToPointOutFriends => FriendsManager.CanUseLeaderboard && Friends is { IsCoopToFriendToolTipSeen: false };

    void PointOutFriends()
    {
        if (!IsToPointOutFriends || SelectorUtils.GetSelectorTab(selector, FriendsKey) is not { } tab) return;
        Friends!.IsCoopToFriendToolTipSeen = true;
        pointer = Engine.Get<TooltipManager>()?.ShowTooltip(new()
        {
            Title = ClubsManager.HasClub ? StringConstants.Friends.ClubsToFriendsTooltipTitle : StringConstants.Friends.ClubToFriendNoClubTooltipTitle,
            Text = StringConstants.Friends.ClubsToFriendsTooltipBody,
            UiTarget = tab.Object.GetOrAdd<UITarget>(),
            Follow = true,
        }, hideAfterSeconds: 0, removeOnTouchAnywhere: true) ?? -1;
    }

    /// Whoever follows a link there touches nothing.
    void TakePointerAway() => Engine.Get<TooltipManager>()?.HideTooltip(pointer);

    public override void OnDisable()
    {
        base.OnDisable();
        Friends?.LookAway();
    }

    /// Among the others stands whoever has just become a friend, and nobody who isn't one any more.
    async Task FollowFriends()
    {
        if (Engine.Get<LeaderboardsManager>() is not { } manager) return;
        var now = await manager.FetchFriends();
        if (!this.Exists() || Ids(now).SequenceEqual(Ids(friendsLeaderboard))) return;
        friendsLeaderboard = now;
        SetDirty();

        static IEnumerable<int> Ids(LeaderboardSectionData? section) => (section?.LeaderboardItemsData ?? []).Select(static place => place.ProfileData.UserId);
    }

    void OnTabShown()
    {
        if (!IsFriendsTab) return;
        EventManager.Invoke(NUFEvent.OnLeaderboardFriendTab);
        EventManager.Invoke(UIEvent.OnFriendsSectionShown);
        if (ClubsManager.ShowClubs) EventManager.Invoke(ClubsManager.HasClub ? GameEvent.OnLeaderboardMyClubsShown : GameEvent.OnLeaderboardClubsShown);
        if (!FriendsManager.CanUseLeaderboard || Friends is not { } friends) return;
        _ = friends.UpdateFriends();
        _ = Clubs?.UpdateUserProfileClubId();
        friends.OpenWelcomePopup(false);
        Engine.Get<NurtureGiftingManager>()?.ShowNurtureRequestExpiredPopupIfNecessary();
    }

    void ShowMeadow(bool shown)
    {
        meadow.SetActive(shown);
        goldenLight.ActiveSelf = !shown;
        communityFooterLayout.SetActive(shown && FriendsManager.CanUseLeaderboard);
        communityFooterLayout.Rectangle.AnchoredPosition = new(0, Gap + ScreenFrame.FooterHeight);
        communityFooterLayout.Refresh();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (meadow.Object.ActiveSelf) meadow.AnchoredPosition = meadow.AnchoredPosition with { Y = Math.Max(0, scrollRect.Content.AnchoredPosition.Y) };
    }

    void PushFriends()
    {
        if (Friends is not { } friends) return;
        if (FriendsManager.CanOnlyShowLeaderboard)
        {
            container.Push(null, lockTemplate);
            PushSocialLinks();
            container.PushSpace(BottomSpace + ScreenFrame.FooterHeight);
            return;
        }
        var rows = GetFriendRows(friends);
        container.Push(new FriendsMeadow.Data(GetOwnRow(), rows), friendsMeadowTemplate);
        container.ChildLayout = new ListLayout(spacing: new(0, 12), padding: new(28, 8));
        if (friends.UnrepliedPendingCount > 0) container.Push(friends.UnrepliedPendingCount, friendRequestsTemplate);
        PushClubsLink(rows.Count);
        container.PushList(rows, friendTemplate);
        if (rows.Count == 0) PushBanner();
        PushSources(rows.Count > 0);
        // Whoever has become a friend stands above.
        PushSuggested(FriendsUtils.GetButtonData(friends.Suggested.FindAll(one => !friends.IsUserMyFriend(one.Profile?.UserId ?? 0)), InviteSource.Suggestions));
        PushClubs();
        PushSocialLinks();
        container.PushSpace(BottomSpace + FooterSpace + ScreenFrame.FooterHeight);
    }

    /// Whoever can be helped comes first.
    static List<FriendButtonData> GetFriendRows(FriendsManager friends) =>
        [.. FriendsUtils.GetButtonData(friends.Friends, InviteSource.Unknown).OrderByDescending(static row => row.UserData?.AskForGiftStatus.CanSendToRequester() == true)];

    /// Who was suggested and is a friend now stands elsewhere. Who was asked soon will: he is suggested last.
    static object? KeyOf(object? row) => row is FriendButtonData one && one.UserData?.Status != FriendsUserStatus.Sent
        ? (one.InviteSource, one.Source, one.UserData?.Profile?.UserId) : null;

    static FriendButtonData GetOwnRow() =>
        new FriendButtonData().Set(new(GlobalData.UserData?.Profile) { AskForGiftStatus = Engine.Get<NurtureGiftingManager>()?.AskForGiftStatus ?? new() });

    void PushSuggested(List<FriendButtonData> suggested)
    {
        if (suggested.Count == 0) return;
        container.Push(StringConstants.Friends.SuggestedPlayers, friendHeaderTemplate);
        int columns = Math.Max(2, (int)(container.ContentSize.X / (suggestedTemplate.RectTransform.Width + Gap)));
        var grid = new GridLayout(columns) { Options = new(new(Gap), new(28, 0)) };
        grid.CellSize = grid.GetCellSize(container, suggestedTemplate);
        container.ChildLayout = grid;
        container.PushList(suggested, suggestedTemplate);
    }

    void PushBanner()
    {
        container.PushSpace(AboveBanner);
        container.Push(null, bannerTemplate);
        container.PushSpace(BelowBanner);
    }

    void PushSources(bool hasFriends)
    {
        container.ChildLayout = new ListLayout(spacing: new(0, 14), padding: new(28, 20));
        if (!hasFriends)
        {
            container.Push(StringConstants.Friends.YouDontHaveFriendsYet, emptyHeaderTemplate);
            container.PushSpace(BelowEmptyHeader);
        }
        else if (FriendsUtils.SourcesHeader is { } header) container.Push(header, friendHeaderTemplate);
        container.PushList(FriendsUtils.GetContactSourcesData(), sourceTemplate);
    }
}
