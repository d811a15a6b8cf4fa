using Verrow.Common.Friends;

namespace Hollyrest;

// Friends tab: friends, friend requests, suggested players, and ways to invite more.
public partial class LeaderboardsScreen
{
    const int FriendsTab = 1;
    const float FooterSpace = 128, Gap = 16, SpaceAboveBanner = 10, SpaceBelowBanner = 26, SpaceBelowEmptyHeader = 30;

    readonly Layout friendsMeadowTemplate = null!, friendRequestsTemplate = null!, friendTemplate = null!,
        suggestedTemplate = null!, friendHeaderTemplate = null!, emptyHeaderTemplate = null!, bannerTemplate = null!, sourceTemplate = null!, lockTemplate = null!;
    readonly CommunityFooterLayout communityFooterLayout = null!;

    /// Background of the friends tab, which scrolls up with the list.
    readonly Rectangle meadow = null!;
    readonly SceneObject goldenLight = null!;

    /// Id of the tooltip that points at the friends tab; -1 for none.
    int pointer = -1;

    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    bool IsFriendsTab => selector.SelectedIndex == FriendsTab;

    /// True if there are friend requests to answer, gifts to open or a wheel to spin, or if the player has gifts and hasn't finished the gifting tutorial.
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
        // Signing in on this screen may bring a profile picture and friends along, which the leaderboards on the other tab have to show.
        this.Listen(UIEvent.OnProfileImageChanged, () =>
        {
            SetDirty();
            if (!IsFriendsTab) _ = LoadPageData();
        }, whileEnabled: true);
        // Rewards for finding friends may have been claimed, and the buttons for that show them.
        this.Listen(UIEvent.OnAchievementsUpdated, SetDirty, whileEnabled: true);
        // Not whileEnabled: friendships also begin and end on the profiles that are opened from here.
        this.Listen(GameEvent.OnFriendsUpdated, () => { if (!isArriving) _ = UpdateFriendsLeaderboard(); });
        // The player may have invited suggested players in the search popup.
        this.Listen(UIEvent.OnFriendsSearchPopupClosed, SetDirty);
    }

    static bool ShouldShowFriendsTooltip => FriendsManager.CanUseLeaderboard && Friends is { IsCoopToFriendToolTipSeen: false };

    void ShowFriendsTooltip()
    {
        if (!ShouldShowFriendsTooltip || SelectorUtils.GetSelectorTab(selector, FriendsKey) is not { } tab) return;
        Friends!.IsCoopToFriendToolTipSeen = true;
        pointer = Engine.Get<TooltipManager>()?.ShowTooltip(new()
        {
            Title = ClubsManager.HasClub ? StringConstants.Friends.ClubsToFriendsTooltipTitle : StringConstants.Friends.ClubToFriendNoClubTooltipTitle,
            Text = StringConstants.Friends.ClubsToFriendsTooltipBody,
            UiTarget = tab.Object.GetOrAdd<UITarget>(),
            Follow = true,
        }, hideAfterSeconds: 0, removeOnTouchAnywhere: true) ?? -1;
    }

    /// Hides the tooltip at the friends tab. A touch does that, too, but a deep link changes the tab without one.
    void HideFriendsTooltip() => Engine.Get<TooltipManager>()?.HideTooltip(pointer);

    public override void OnDisable()
    {
        base.OnDisable();
        Friends?.ClearNewMarks();
    }

    /// Updates the friends leaderboard after a friendship has begun or ended.
    async Task UpdateFriendsLeaderboard()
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
        PushSuggested(FriendsUtils.GetButtonData(friends.Suggested.FindAll(one => !friends.IsUserMyFriend(one.Profile?.UserId ?? 0)), InviteSource.Suggestions));
        PushClubs();
        PushSocialLinks();
        container.PushSpace(BottomSpace + FooterSpace + ScreenFrame.FooterHeight);
    }

    static List<FriendButtonData> GetFriendRows(FriendsManager friends) =>
        [.. FriendsUtils.GetButtonData(friends.Friends, InviteSource.Unknown).OrderByDescending(static row => row.UserData?.AskForGiftStatus.CanSendToRequester() == true)];

    /// Key by which a refreshed list finds its scroll position again. Players with a pending invitation have none, because they move to the end of the
    /// suggestions.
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
        container.PushSpace(SpaceAboveBanner);
        container.Push(null, bannerTemplate);
        container.PushSpace(SpaceBelowBanner);
    }

    void PushSources(bool hasFriends)
    {
        container.ChildLayout = new ListLayout(spacing: new(0, 14), padding: new(28, 20));
        if (!hasFriends)
        {
            container.Push(StringConstants.Friends.YouDontHaveFriendsYet, emptyHeaderTemplate);
            container.PushSpace(SpaceBelowEmptyHeader);
        }
        else if (FriendsUtils.SourcesHeader is { } header) container.Push(header, friendHeaderTemplate);
        container.PushList(FriendsUtils.GetContactSourcesData(), sourceTemplate);
    }
}
