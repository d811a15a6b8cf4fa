using Kinloft.Common;

namespace Hollyrest;

/// Profile of a player with their gardens. The player's own profile also has the inbox.
public partial class ProfileScreen : Panel, IFooterHandler
{
    public enum ScreenSource
    {
        Other,
        LeaderboardTopDesigns,
    }

    /// Tabs of the player's own profile. The names match GameConstants.Selectors.ProfileMe.
    enum Tab { Designs, Inbox }

    const float SecondsBeforeRetry = 2, RefreshSeconds = 2;
    const int AllEntries = 10_000;
    const string Tools = "Profile Screen";

    readonly ProfileScreenHeader screenHeader = null!;
    readonly ProfileLayout profileLayout = null!;

    /// Everything that stays invisible until the profile has loaded.
    readonly CanvasGroup page = null!;

    readonly Selector selector = null!;
    readonly ScrollView scrollRect = null!;
    readonly Container container = null!;
    readonly PendingBlocker pendingBlocker = null!, listBlocker = null!;
    readonly ScrollPulldownRefresher pulldownRefresher = null!;
    readonly Layout designButtonTemplate = null!;

    readonly SceneObject noDesigns = null!, toGardensButton = null!;
    readonly Label noDesignsLabel = null!;

    /// Space below the profile for the friend button.
    readonly SceneObject friendSpace = null!;

    readonly StreamingList<EntryResultData> designsList = new();
    int userId;
    ScreenSource source;
    bool isInitialized;

    /// True until a tab is chosen, by the player or by default once the profile has loaded.
    bool isTabUndecided;

    Tab Shown => (Tab)Math.Max(0, selector.SelectedIndex);
    public bool IsViewingMyself => userId == GlobalData.UserId;

    /// False for a stranger whose profile was opened from the top gardens: it doesn't offer a friend request.
    public bool GetIsValidSource() => source != ScreenSource.LeaderboardTopDesigns || Engine.Get<FriendsManager>()?.IsUserMyFriend(userId) == true;

    public override void OnCreate()
    {
        this.Listen(UIEvent.ForceProfileRefresh, FetchUser);
        this.Listen(UIEvent.OnProfileDataChanged, screenHeader.SetDirty);
        this.Listen(GameEvent.OnRerender, SetDirty);
        // The friend button may appear or disappear, and with it the space for it.
        this.Listen(GameEvent.OnFriendsUpdated, SetDirty, whileEnabled: true);
        this.Listen(UIEvent.OnResultsClaimed, result => MarkClaimed(result as EntryResultData));
        scrollRect.Moved += _ => OnScrolled();
        // New entries load by themselves, so pulling the list down only plays the animation.
        pulldownRefresher.OnPulldown = () => Tweens.After(RefreshSeconds, pulldownRefresher.Clear).With(this);
        pulldownRefresher.OnRefreshComplete = Refresh;
        selector.OnTabPressed = _ => ShowTab();
        // These tutorials are about the inbox.
        selector.IsLocked = static tab => tab.Key != nameof(Tab.Inbox)
            && (NUFManager.IsActive("NUFChallenge2Results") || NUFManager.IsActive("NUFSeriesPrize"));
        selector.OnLockedTabPressed = static _ => EventManager.Invoke(UIEvent.FooterWarningMessage, Loc.Get("Profile_TabLocked"));
        ListenToInbox();
    }

    public override void OnEnable()
    {
        DebugMenu.AddButton($"{Tools}/Set Dirty", SetDirty);
        DebugMenu.AddButton($"{Tools}/Clear Lists", () =>
        {
            designsList.Clear();
            inboxList.Clear();
        });
        // New messages may have arrived while the player was on another screen.
        if (isInitialized) OnUnreadChanged(Manager?.UnreadCount);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        DebugMenu.Remove(Tools);
    }

    /// Takes a player's id, or with it where the profile was opened from. Without one, it is the player's own.
    public override void SetData(object? data)
    {
        base.SetData(data);
        var (id, from) = data switch
        {
            (int user, ScreenSource where) => (user, where),
            int user => (user, ScreenSource.Other),
            _ => (GlobalData.UserId, ScreenSource.Other),
        };
        var tab = id == userId ? Shown : Tab.Designs;
        if (id != userId)
        {
            Clear();
            isTabUndecided = true;
            scrollRect.SetToTop();
        }
        (userId, source) = (id, from);
        selector.SetData(Selector.ToBasicData(IsViewingMyself ? GameConstants.Selectors.ProfileMe : [nameof(Tab.Designs)], "profileTab"));
        selector.SetActive(IsViewingMyself);
        selector.Set((int)(!IsViewingMyself ? Tab.Designs : NUFManager.ProfileOpenInboxTab ? Tab.Inbox : tab));
        screenHeader.SetData(userId);
        profileLayout.SetData(userId);
        // Tutorials that lead to the player's inbox wait for this event.
        if (IsViewingMyself) EventManager.Invoke(NUFEvent.ProfileTabOpened);
        if (!isTabUndecided) TrackTab(tap: false);
        Engine.Get<HelpshiftManager>()?.UpdateNotificationCount();
        FetchUser();
    }

    public override void Refresh()
    {
        if (IsViewingMyself && NUFManager.IsProfileRefreshDisabled)
        {
            // Try again on the next frame, until the tutorial allows a refresh. It may scroll to a message meanwhile.
            scrollRect.Enabled = true;
            SetDirty();
            return;
        }
        base.Refresh();
        screenHeader.Refresh();
        profileLayout.Refresh();
        friendSpace.ActiveSelf = profileLayout.HasFriendButton;
        SetDesigns();
        SetInbox();
        bool isOwed = IsInboxShown ? IsInboxLoading : IsListLoading(designsList), isWaiting = !pendingBlocker.IsBlocking && isOwed;
        // Scrolling is disabled while the list is loading: an empty list would reset the scroll position.
        scrollRect.Enabled = !isOwed;
        if (isWaiting != listBlocker.IsBlocking) listBlocker.Block(isWaiting);
    }

    /// True until the first page has loaded, even if that is empty.
    static bool IsListLoading<T>(StreamingList<T> list) => list is { HasNext: true, List.Count: 0 };

    void ShowTab()
    {
        isTabUndecided = false;
        scrollRect.SetToTop();
        TrackTab(tap: true);
        Refresh();
    }

    /// Selects the inbox if there are unread messages, unless a tab is chosen already.
    void ChooseTab()
    {
        if (!isTabUndecided) return;
        isTabUndecided = false;
        if (IsViewingMyself && Manager?.UnreadCount > 0) selector.Set((int)Tab.Inbox);
        TrackTab(tap: false);
    }

    void TrackTab(bool tap)
    {
        if (IsInboxShown) EventManager.Invoke(NUFEvent.InboxOpened);
        if (AnalyticsUtils.SetSelector(AnalyticsUtils.GetUIAnalyticsData(Object), $"{Shown}".ToLowerInvariant(), tap) is { } record)
            EventManager.Invoke(AnalyticsEvent.TrackUI, record with { });
    }

    void SetDesigns()
    {
        noDesigns.ActiveSelf = isInitialized && !IsInboxShown && designsList is { HasNext: false, List.Count: 0 };
        noDesignsLabel.Text = IsViewingMyself ? StringConstants.Profile.NoDesigns : StringConstants.Profile.NoDesignsOfOthers;
        toGardensButton.ActiveSelf = IsViewingMyself;
        if (IsInboxShown) return;
        var place = new ScrollAnchor(container, KeyOf);
        container.Clear();
        container.SetUITargetPrefix(null);
        var grid = new GridLayout { Options = new(new(16), new(32, 8)) };
        grid.CellSize = grid.GetCellSize(container, designButtonTemplate);
        container.ChildLayout = grid;
        container.PushList(designsList.List, designButtonTemplate);
        container.PushSpace(ScreenFrame.FooterHeight);
        place.Return();
    }

    /// Key by which a refreshed list finds its scroll position again. Pinned messages have none, so that pinning one doesn't scroll the list.
    object? KeyOf(object? row) => row switch
    {
        MailData mail => onTop.Contains(mail) ? null : mail.Id,
        EntryResultData garden => garden.EventId,
        _ => null,
    };

    public override void Open()
    {
        if (Engine.Get<AchievementsManager>() is not { LandOnAchievements: true } achievements) return;
        achievements.LandOnAchievements = false;
        CanvasManager.Instance?.QueuePopup<AchievementsPopup>();
    }

    public override void Close()
    {
        pendingBlocker.Clear();
        listBlocker.Clear();
    }

    public override void Clear()
    {
        base.Clear();
        (userId, isInitialized) = (0, false);
        pendingBlocker.Clear();
        profileLayout.Clear();
        container.Clear();
        designsList.Clear();
        inboxList.Clear();
    }

    // ---- loading ----

    /// Loads the profile, its gardens and the inbox. Failed requests are retried while the profile is shown.
    async void FetchUser()
    {
        if (userId == 0 || Engine.Get<UserManager>() is not { } manager) return;
        int asked = userId;
        // Restarting keeps the loaded entries, so that a player who returns from another profile finds the same list.
        designsList.Restart();
        inboxList.Restart();
        _ = Engine.Get<OTPManager>()?.Fetch(asked);
        if (!isInitialized) ShowPage(false);
        while (this.Exists() && userId == asked)
        {
            var answers = await Task.WhenAll(FetchProfile(manager, asked), manager.FetchChallenges(asked, AllEntries), FetchDesigns(), FetchInbox());
            if (!this.Exists() || userId != asked) return;
            if (!isInitialized && (answers[0] || manager.GetUserData(asked).Profile is not null))
            {
                isInitialized = true;
                ChooseTab();
                ShowPage(true);
            }
            Refresh();
            // A list that has just failed isn't requested again at once and reports success, so check that it has loaded.
            if (answers.All(static isThere => isThere) && !IsListLoading(designsList) && !IsInboxLoading) break;
            await Wait.Seconds(SecondsBeforeRetry);
        }
    }

    void ShowPage(bool isThere)
    {
        page.Alpha = isThere ? 1 : 0;
        pendingBlocker.Block(!isThere);
    }

    static async Task<bool> FetchProfile(UserManager manager, int id) => await manager.FetchProfile(id) is not null;

    /// Fetches the next page of gardens. Returns false if the request failed.
    async Task<bool> FetchDesigns()
    {
        if (!designsList.CanStreamList(Time.Now)) return true;
        (int asked, int count) = (userId, GameConstants.Configs.Challenges.DesignsFetchCount);
        designsList.IsPending = true;
        var answer = await UserManager.FetchEntries(asked, count, designsList.LastId);
        if (!this.Exists() || asked != userId) return true;
        designsList.IsPending = false;
        if (!answer.IsSuccess)
        {
            designsList.LastError = Time.Now;
            return false;
        }
        var page = (answer.Data?.Entries ?? []).ConvertAll(static dto => new EntryResultData().Set(dto));
        (designsList.LastId, designsList.HasNext) = (page.LastOrDefault()?.EntryId, page.Count == count);
        var fresh = page.Where(entry => IsViewingMyself || IsOver(entry)).ToList();
        designsList.List = [.. fresh.Union(designsList.List).Order()];
        if (fresh.Count > 0) SetDirty();
        return true;
    }

    /// Gardens of other players stay hidden until their challenge has ended.
    static bool IsOver(EntryResultData entry) =>
        GlobalData.GameData?.Challenges[entry.EventId] is { } challenge && challenge.End != 0 && challenge.End < Time.Now;

    /// A result that was opened in the inbox isn't new among the gardens, either.
    void MarkClaimed(EntryResultData? result)
    {
        if (designsList.List.Find(entry => entry.EntryId == result?.EntryId) is { } entry) entry.RewardsClaimed = true;
    }

    void OnScrolled()
    {
        if (isInitialized && scrollRect.IsNearEnd) _ = IsInboxShown ? FetchInbox() : FetchDesigns();
    }

    // ---- navigation ----

    public override bool OnBackPressed()
    {
        EventManager.Invoke(NUFEvent.BackPressed);
        return base.OnBackPressed();
    }

    public void OnFooterPressed()
    {
        if (IsViewingMyself)
        {
            if (!NUFManager.IsNUFFlowActive) CycleTabs();
            return;
        }
        CanvasManager.Instance?.ClearScreenStack();
        CanvasManager.Instance?.Transition<ProfileScreen>();
    }

    void CycleTabs()
    {
        selector.Set(Manager?.UnreadCount > 0 ? (int)Tab.Inbox : (selector.SelectedIndex + 1) % selector.Count);
        ShowTab();
    }

    public void OnDesignPressed() => EventManager.Invoke(InputEvent.OnFooterPressed, Screens.LandingScreen);

    /// Handles links such as "ProfileScreen?target=Inbox", which lead to the player's own profile.
    public override void HandleLink(string link)
    {
        int tab = GameConstants.Selectors.ProfileMe.IndexOf(WebUtils.ParseQueryString(link).GetValueOrDefault("target") ?? "");
        if (tab < 0) return;
        if (!IsViewingMyself) SetData(null);
        selector.Set(tab);
        ShowTab();
    }
}
