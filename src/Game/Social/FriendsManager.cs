using System.Collections;
using Kinloft.Client.Services;
using Kinloft.Common;
using Verrow.Common.Friends;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Knows the player's friends, and those who may become friends.
public partial class FriendsManager : Component, ILoadable, IFriendsItems
{
    const int FetchCount = 50, PollingInterval = 3600, MaxFetchedFriends = 1000;
    const string SeenFriendsFile = SaveKeys.FriendsFlags.FriendsSeen;

    static readonly Backoff pause = new(10, 60);

    int latestUpdate, appliedUpdate, latestCountFetch, appliedCountFetch;
    bool isLoaded;
    Routine? retryRoutine;

    /// Flags for what the player has seen of friends. The file also contains the flags of coop teams.
    public ReadWriteServerData Flags { get; } = new(SaveKeys.FriendsFlags.FileName);

    public Task? Loadable { get; private set; }

    public override void OnCreate()
    {
        if (!IsFeatureEnabled) return;
        Run(PollSuggested());
        Loadable = Load();
        Engine.Get<DesignManager>()?.Friends = this;
        Loop.PauseChanged += OnPause;
        this.Listen(GameEvent.OnFBConnectionChanged, () => _ = Task.WhenAll(UpdateFriends(), FetchSuggestedFriendsList()));
        this.Listen(GameEvent.OnPlayerLevelUp, OnLevelUp);
        this.Listen(EngineEvent.OnGameLoaded, CheckContacts);
        this.Listen(UIEvent.OnScreenTransitionComplete, AnnounceNewFriends);
        this.Listen(UIEvent.OnInviteRead, () => _ = FetchPendingCount());
        this.Listen(UIEvent.OnInviteReplied, () => _ = RefreshPending(false));
        this.Listen<InviteReplyEvent>(Handle);
        this.Listen<InviteSentEvent>(Handle);
        // The player's phone number may have been added, changed or removed.
        this.Listen(GameEvent.OnContactsUpdated, static () => _ = Engine.Get<UserManager>()?.SyncUser());
        // Pushes sent before the connection was established are lost.
        this.Listen<UserChannelJoinedEvent>(joined => { if (Engine.IsRunning) _ = CheckDataAfterBackground(); });
        if (BuildSettings.IsDebugBuild) new FriendsDebugTools(this).Add();
    }

    public override void OnDestroy() => Loop.PauseChanged -= OnPause;

    void OnPause(bool isPaused)
    {
        if (!isPaused) _ = CheckDataAfterBackground();
    }

    /// Loads at once what the new level unlocks.
    async void OnLevelUp()
    {
        await FetchSuggestedFriendsList();
        await Load();
    }

    // ---- lists of players ----

    public List<FriendUserData> Friends { get; private set; } = [];
    public List<FriendUserData> Suggested { get; private set; } = [];
    public List<FriendUserData> Clubs { get; private set; } = [];
    public List<FriendUserData> Pending => Waiting.List;

    /// Results of the last search.
    public List<FriendUserData> MorePlayers { get; set; } = [];

    /// May contain a player several times, once for each list. The first entry counts.
    public List<FriendUserData> AllFriendTypes => [.. Friends, .. Suggested, .. Clubs, .. Pending, .. MorePlayers, .. others];

    /// Players whose status is known although no other list had them, such as former friends and players with a sent request.
    readonly List<FriendUserData> others = [];

    public int FriendsCount => Friends.Count(static one => one.Status == FriendsUserStatus.Accepted);
    public bool HasFriends => FriendsCount > 0;
    public bool HasReachedMaxFriends => FriendsCount >= Configs.Friends.FriendsSoftCap;

    public bool IsUserMyFriend(int userId) => Friends.Exists(one => one.Profile?.UserId == userId);

    public FriendUserData? Find(int userId) => AllFriendTypes.Find(one => one.Profile?.UserId == userId);

    public void SetFriendStatus(int userId, FriendsUserStatus newUserStatus)
    {
        if (Find(userId) is null) others.Add(new(Engine.Get<UserManager>()?.GetUserData(userId).Profile ?? new() { UserId = userId }));
        foreach (var known in AllFriendTypes.Where(one => one.Profile?.UserId == userId)) known.Status = newUserStatus;
    }

    /// Number of received requests that the player hasn't seen, and that the player hasn't answered.
    public int UnseenPendingCount { get; set; }
    public int UnrepliedPendingCount { get; set; }
    public bool IsPendingSeen => UnseenPendingCount < 1;

    public static bool IsFacebookConnected => SSOUtilities.IsConnected(SsoType.Facebook);

    // ---- required levels ----

    public static bool IsFeatureEnabled => Configs.Friends.FeatureEnabled;
    public static bool IsLeaderboardShown => IsLevelRequirementMeet(Configs.Friends.LeaderboardShowLevel);
    public static bool IsLeaderboardUnlocked => IsLevelRequirementMeet(Configs.Friends.LeaderboardInviteLevel);
    public static bool CanShowLeaderboard => IsFeatureEnabled && IsLeaderboardShown;

    /// Whether the player can have friends, and see them in the ranking.
    public static bool CanUseLeaderboard => CanShowLeaderboard && IsLeaderboardUnlocked;
    public static bool CanOnlyShowLeaderboard => CanShowLeaderboard && !IsLeaderboardUnlocked;

    public static bool IsLevelRequirementMeet(int requiredLevel) => (GlobalData.UserData?.Profile?.PlayerXpState?.Level ?? -1) >= requiredLevel;

    // ---- loading ----

    public async Task Load()
    {
        if (GlobalData.Level > 1) await Task.WhenAll(UpdateFriends(), RefreshPending(false), FetchSent());
    }

    async Task CheckDataAfterBackground()
    {
        await CheckForNewFriends();
        await RefreshPending(true);
    }

    IEnumerator PollSuggested()
    {
        while (true)
        {
            _ = FetchSuggestedFriendsList();
            yield return Wait.RealSeconds(PollingInterval);
        }
    }

    /// Fetches friends and club members, and returns the friends who are new since the last time. A list that can't be loaded keeps its last entries.
    public async Task<List<FriendUserData>> UpdateFriends()
    {
        if (!CanUseLeaderboard) return [];
        int update = ++latestUpdate;
        var (fetchingFriends, fetchingClubs) = (FetchFriendsList(), FetchClubsList());
        var (friends, clubs) = (await fetchingFriends, await fetchingClubs);
        // Stale response: a later update has already finished.
        if (!this.Exists() || update < appliedUpdate) return [];
        appliedUpdate = update;
        List<FriendUserData> newcomers = isLoaded && friends?.Count > Friends.Count ? friends.FindAll(one => !IsUserMyFriend(one.Profile?.UserId ?? 0)) : [];
        isLoaded |= friends is not null;
        if (!isLoaded) retryRoutine ??= Run(RetryUntilLoaded());
        Friends = friends ?? Friends;
        Clubs = clubs ?? Clubs;
        foreach (var member in (IEnumerable<FriendUserData>)[.. Clubs, .. Suggested, .. MorePlayers, .. others])
            if (Friends.Find(friend => friend.Profile?.UserId == member.Profile?.UserId) is { } friend) member.Status = friend.Status;
        await FetchFriendsItemData();
        if (this.Exists()) EventManager.Invoke(GameEvent.OnFriendsUpdated);
        return newcomers;
    }

    /// Retries until the friends have loaded once. A player with friends mustn't be told to find some because a response was lost.
    IEnumerator RetryUntilLoaded()
    {
        for (int tries = 0; !isLoaded; tries++)
        {
            yield return Wait.RealSeconds(pause.After(tries));
            yield return NetworkUtils.WaitForInternetConnection();
            yield return UpdateFriends();
        }
    }

    /// Friends, the most recently active ones first; null if the request failed.
    public async Task<List<FriendUserData>?> FetchFriendsList() => !IsFeatureEnabled ? []
        : ToList(await FriendsServices.FetchFriendsList(MaxFetchedFriends)) is { } friends ? [.. friends.OrderByDescending(static one => one.LastLoginTime)]
        : null;

    /// Members of the player's club; null if the request failed.
    public async Task<List<FriendUserData>?> FetchClubsList()
    {
        if (!IsFeatureEnabled) return [];
        var answer = await FriendsServices.FetchClubMembers();
        if (!answer.IsSuccess) Log.LogChannel($"Getting friend club members failed. Response error {answer.Error}");
        return ToList(answer);
    }

    List<FriendUserData>? ToList(Response<List<FriendsUserDto>> answer) =>
        ResponseUtils.IsSuccess(this, answer) ? FriendsUtils.ToFriendUserData(answer.Data) : null;

    /// Fetches suggested friends, from one level before borrowing becomes visible.
    public async Task FetchSuggestedFriendsList()
    {
        if (!IsFeatureEnabled || GlobalData.Level < Configs.Friends.BorrowingShowLevel - 1) return;
        await this.Ask(FriendsServices.FetchSuggestedFriends, answer =>
        {
            if (ToList(answer) is not { } suggested) return;
            Suggested = suggested;
            EventManager.Invoke(GameEvent.OnFriendsUpdated);
        });
    }

    public async Task FetchPendingCount()
    {
        if (!IsFeatureEnabled) return;
        int fetch = ++latestCountFetch;
        await this.Ask(FriendsServices.GetUnreadInvitesCount, answer =>
        {
            // Stale response: a later request was answered first.
            if (fetch < appliedCountFetch) return;
            appliedCountFetch = fetch;
            if (answer is { IsSuccess: true, Data: { } counts }) (UnseenPendingCount, UnrepliedPendingCount) = (counts.Count, counts.UnrepliedCount);
            EventManager.Invoke(GameEvent.OnUnreadChanged);
        });
    }

    // ---- what the player has seen ----

    public bool IsWelcomeSeen
    {
        get => Flags.GetFlag(SaveKeys.FriendsFlags.WelcomeSeen, false);
        set => Flags.SaveFlag(SaveKeys.FriendsFlags.WelcomeSeen, value);
    }

    public bool IsCoopToFriendToolTipSeen
    {
        get => Flags.GetFlag(SaveKeys.FriendsFlags.CoopToFriendToolTipSeen, false);
        set => Flags.SaveFlag(SaveKeys.FriendsFlags.CoopToFriendToolTipSeen, value);
    }

    public bool IsCoopToFriendChallengeSeen
    {
        get => Flags.GetFlag(SaveKeys.FriendsFlags.CoopToFriendChallengeSeen, false);
        set => Flags.SaveFlag(SaveKeys.FriendsFlags.CoopToFriendChallengeSeen, value);
    }

    public void ResetFirstSeenFlags() => IsWelcomeSeen = IsCoopToFriendToolTipSeen = IsCoopToFriendChallengeSeen = false;

    readonly HashSet<int> newFriendIds = [];

    /// Whether a friend is marked as new. The first call saves the friend as seen, but the mark stays until ClearNewMarks.
    public bool MarkIfNew(int userId)
    {
        if (!GetIsFriendSeen(userId) && newFriendIds.Add(userId)) SetIsFriendSeen(userId, true);
        return newFriendIds.Contains(userId);
    }

    public void ClearNewMarks() => newFriendIds.Clear();

    public static bool GetIsFriendSeen(int userId) => userId == GlobalData.UserId || LocalStorage.GetFlag(SeenFriendsFile, $"{userId}", false);
    public static void SetIsFriendSeen(int userId, bool value) => LocalStorage.SaveFlag(SeenFriendsFile, $"{userId}", value);
}
