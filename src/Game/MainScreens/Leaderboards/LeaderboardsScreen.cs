namespace Hollyrest;

/// Screen with two tabs: the best gardens with the leaderboards, and the player's friends.
public partial class LeaderboardsScreen : Panel, IFooterHandler
{
    const float BottomSpace = 24;
    const string TopDesignsKey = "TopDesigns", FriendsKey = "MyFriends", FriendsScreenName = "friends_main";

    static readonly Backoff pause = new(1, 60);

    readonly Selector selector = null!;
    readonly Container container = null!;
    readonly ScrollView scrollRect = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly Layout topLooksSectionTemplate = null!, leaderboardsTitleTemplate = null!,
        leaderboardSectionTemplate = null!, friendsLeaderboardTemplate = null!, socialLinksTemplate = null!;

    List<TopLooksItemData> topLooks = [];
    List<LeaderboardSectionData>? leaderboards;
    LeaderboardSectionData? friendsLeaderboard;
    bool isLoading, isArriving = true;

    /// Index of the tab whose content is shown, to recognise a tap on the same tab.
    int shown = -1;

    public override void OnCreate()
    {
        selector.OnTabPressed = OnTabPressed;
        ListenToFriends();
        ListenToClubs();
    }

    /// Keeps the selected tab when the player comes back from another screen.
    public override void SetData(object? data)
    {
        base.SetData(data);
        EventManager.Invoke(NUFEvent.LeaderboardOpened);
        if (!isArriving) return;
        isArriving = false;
        ShowTabs();
        if (ShouldShowFriendsTooltip) SelectTabAtTop(0);
        else if (FriendsManager.CanUseLeaderboard && AreFriendsWaiting) SelectTabAtTop(FriendsTab);
    }

    void SelectTabAtTop(int tab)
    {
        selector.Set(tab);
        scrollRect.SetToTop();
    }

    public override void Open()
    {
        Engine.Get<GiftingManager>()?.WasWheelLeft = false;
        isShowingAllMembers = shouldScrollToClubs = false;
        ShowFriendsTooltip();
        OnTabShown();
        _ = LoadPageData();
    }

    public override void Close()
    {
        isArriving = true;
        HideFriendsTooltip();
    }

    // ---- the tabs ----

    /// Adds the friends tab once the player's level unlocks it.
    void ShowTabs()
    {
        int tab = Math.Max(0, selector.SelectedIndex);
        List<string> tabs = [TopDesignsKey, .. FriendsManager.CanShowLeaderboard ? (string[])[FriendsKey] : []];
        if (tabs.Count == selector.TabDatas.Count) return;
        selector.SetData(Selector.ToBasicData(tabs, "leaderboardSelector"));
        selector.Set(Math.Min(tab, tabs.Count - 1));
        if (tabs.Count > 1) SelectorUtils.AddBadge<SimpleBadge<FriendsAdditiveBadge>>(selector, FriendsKey);
    }

    /// Reports the tap to analytics, under the name of the tab that was left.
    void TrackTabPress()
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        string left = IsFriendsTab ? "top_looks" : FriendsScreenName;
        EventManager.Invoke(AnalyticsEvent.TrackUI, record with
        {
            ScreenId = left,
            ScreenName = left,
            InteractionType = UIAnalyticsEnums.UIInteractionType.Tap,
            InteractionObject = IsFriendsTab ? "my_friends_tab" : "top_designers_tab",
        });
    }

    /// Sets the names under which analytics know the tab and the links on it.
    void UpdateAnalytics()
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        record.SetScreen(IsFriendsTab ? FriendsScreenName : "leaderboards");
        (record.ScreenCategory, record.ScreenSubcategory) = IsFriendsTab ? ("friends", "main") : ("leaderboard_tab", null);
    }

    void OnTabPressed(int tab)
    {
        if (tab == shown)
        {
            scrollRect.ScrollToTop();
            return;
        }
        TrackTabPress();
        ShowTab();
    }

    void ShowTab()
    {
        scrollRect.SetToTop();
        shouldScrollToClubs = false;
        HideFriendsTooltip();
        if (!IsFriendsTab)
        {
            Friends?.ClearNewMarks();
            Engine.Get<GiftingManager>()?.WasWheelLeft = false;
        }
        UpdateAnalytics();
        Get<UIAnalytics>()?.Send();
        OnTabShown();
        Refresh();
    }

    bool IsOpen => this.Exists() && Object.IsActive;

    bool IsEmpty => topLooks.Count == 0 && leaderboards is not { Count: > 0 };

    /// Loads the gardens and leaderboards of the first tab, and keeps the old content until then. Requests without an answer are retried with a backoff while
    /// the screen is open.
    async Task LoadPageData()
    {
        if (isLoading || Engine.Get<LeaderboardsManager>() is not { } manager) return;
        isLoading = true;
        if (topLooks.Count == 0 && ConnectionManager.IsServerUnreachable)
        {
            topLooks = manager.CachedTopLooks;
            SetDirty();
        }
        // Offline, the content that is already there stays usable.
        if (IsEmpty || !ConnectionManager.IsServerUnreachable) pendingBlocker.Block(true);
        await Load(manager, onlyMissing: false);
        for (int tries = 0; IsOpen && (ConnectionManager.IsServerUnreachable || manager.ShouldRetry); tries++)
        {
            if (!IsEmpty || !ConnectionManager.IsServerUnreachable) ShowLoaded();
            double end = Loop.UnscaledNow + pause.After(tries);
            await Wait.While(() => IsOpen && Loop.UnscaledNow < end);
            if (IsOpen) await Load(manager, onlyMissing: true);
        }
        isLoading = false;
        if (!this.Exists()) return;
        ShowLoaded();
        LogMissing("Top Looks", topLooks.Count);
        LogMissing("Leaderboards", leaderboards?.Count);
    }

    async Task Load(LeaderboardsManager manager, bool onlyMissing)
    {
        await Wait.While(() => IsOpen && ConnectionManager.IsServerUnreachable);
        try
        {
            var (looks, boards, friends) = (manager.GetTopLooks(), manager.FetchLeaderboards(onlyMissing), manager.FetchFriends(onlyMissing));
            await Task.WhenAll(looks, boards, friends);
            (topLooks, leaderboards, friendsLeaderboard) = (looks.Result, boards.Result, friends.Result);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    void ShowLoaded()
    {
        pendingBlocker.Block(false);
        SetDirty();
    }

    static void LogMissing(string section, int? count)
    {
        if (count is not > 0) Log.LogChannel($"{section} Data list is {(count is null ? "null" : "empty")}. {section} are not going to show.");
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowTabs();
        shown = selector.SelectedIndex;
        UpdateAnalytics();
        var place = new ScrollAnchor(container, KeyOf);
        container.Clear();
        ShowMeadow(IsFriendsTab);
        if (IsFriendsTab) PushFriends();
        else PushLeaderboards();
        place.Return();
        if (IsFriendsTab) TryScrollToClubs();
    }

    void PushLeaderboards()
    {
        container.ChildLayout = new ListLayout();
        if (topLooks.Count > 0) container.Push(topLooks, topLooksSectionTemplate);
        if (leaderboards is { Count: > 0 })
        {
            bool hasFriends = friendsLeaderboard is { LeaderboardItemsData.Count: > 0 };
            container.Push(new LeaderboardsTitle.Data(StringConstants.Leaderboards.Title, hasFriends), leaderboardsTitleTemplate);
            if (FriendsManager.CanUseLeaderboard) container.Push(friendsLeaderboard, friendsLeaderboardTemplate);
            container.PushList(leaderboards, leaderboardSectionTemplate);
        }
        PushSocialLinks();
        container.PushSpace(BottomSpace + ScreenFrame.FooterHeight);
    }

    void PushSocialLinks()
    {
        container.ChildLayout = new ListLayout();
        if (GameConstants.Configs.SocialLinks is { Count: > 0 } links) container.Push(links, socialLinksTemplate);
    }

    public void OnFooterPressed() => scrollRect.ScrollToTop();

    /// Such as "LeaderboardsScreen?target=FriendsList".
    public override void HandleLink(string link)
    {
        ShowTabs();
        string? target = WebUtils.ParseQueryString(link).GetValueOrDefault("target");
        int tab = target switch { "Title" => 0, "FriendsList" or "Clubs" => FriendsTab, _ => selector.SelectedIndex };
        if (tab >= selector.TabDatas.Count) return;
        if (tab == shown) scrollRect.SetToTop();
        else
        {
            selector.Set(tab);
            ShowTab();
        }
        shouldScrollToClubs = target == "Clubs";
        TryScrollToClubs();
    }
}
