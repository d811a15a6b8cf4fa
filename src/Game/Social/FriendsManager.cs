using System.Collections;
using Kinloft.Client.Services;
using Kinloft.Common;
using Verrow.Common.Friends;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Knows the player's friends, and those who may become friends.
public partial class FriendsManager : Component, ILoadable, IFriendsItems
{
    const int FetchCount = 50, PollingInterval = 3600, MostFriends = 1000;
    const string SeenFriends = SaveKeys.FriendsFlags.FriendsSeen;

    static readonly DoublingPause pause = new(10, 60);

    int updates, installedUpdate, countFetches, installedCount;
    bool isLoaded;
    Routine? insisting;

    /// What the player has seen of friends. Teams have theirs in the same file.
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
        this.Listen(UIEvent.OnScreenTransitionComplete, TellNews);
        this.Listen(UIEvent.OnInviteRead, () => _ = FetchPendingCount());
        this.Listen(UIEvent.OnInviteReplied, () => _ = RefreshPending(false));
        this.Listen<InviteReplyEvent>(Handle);
        this.Listen<InviteSentEvent>(Handle);
        // The player's number may be a new one, or gone.
        this.Listen(GameEvent.OnContactsUpdated, static () => _ = Engine.Get<UserManager>()?.SyncUser());
        // What was pushed before that is lost.
        this.Listen<PushesBeginEvent>(joined => { if (Engine.IsRunning) _ = CheckDataAfterBackground(); });
        if (BuildSettings.IsDebugBuild) new FriendsTools(this).Add();
    }

    public override void OnDestroy() => Loop.PauseChanged -= OnPause;

    void OnPause(bool isPaused)
    {
        if (!isPaused) _ = CheckDataAfterBackground();
    }

    /// What a new level opens is there at once.
    async void OnLevelUp()
    {
        await FetchSuggestedFriendsList();
        await Load();
    }

    // ---- who there is ----

    public List<FriendUserData> Friends { get; private set; } = [];
    public List<FriendUserData> Suggested { get; private set; } = [];
    public List<FriendUserData> Clubs { get; private set; } = [];
    public List<FriendUserData> Pending => Waiting.List;

    /// Whom the last search has found.
    public List<FriendUserData> MorePlayers { get; set; } = [];

    /// Whoever is in several lists is in here several times: the first counts.
    public List<FriendUserData> AllFriendTypes => [.. Friends, .. Suggested, .. Clubs, .. Pending, .. MorePlayers, .. others];

    /// Whom the player has met elsewhere and asked, such as a former friend.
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

    /// Invitations that the player hasn't looked at, or hasn't answered.
    public int UnseenPendingCount { get; set; }
    public int UnrepliedPendingCount { get; set; }
    public bool IsPendingSeen => UnseenPendingCount < 1;

    public static bool IsFacebookConnected => SSOUtilities.IsConnected(SsoType.Facebook);

    // ---- from which level on ----

    public static bool IsFeatureEnabled => Configs.Friends.FeatureEnabled;
    public static bool IsLeaderboardShown => IsLevelRequirementMeet(Configs.Friends.LeaderboardShowLevel);
    public static bool IsLeaderboardUnlocked => IsLevelRequirementMeet(Configs.Friends.LeaderboardInviteLevel);
    public static bool CanShowLeaderboard => IsFeatureEnabled && IsLeaderboardShown;

    /// Also whether the player can have friends at all.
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

    /// What can't be loaded stays as it was: nobody loses a friend to a bad line. Gives those who are new since the last time.
    public async Task<List<FriendUserData>> UpdateFriends()
    {
        if (!CanUseLeaderboard) return [];
        int update = ++updates;
        var (fetchingFriends, fetchingClubs) = (FetchFriendsList(), FetchClubsList());
        var (friends, clubs) = (await fetchingFriends, await fetchingClubs);
        // A later one may have been faster.
        if (!this.Exists() || update < installedUpdate) return [];
        installedUpdate = update;
        List<FriendUserData> newcomers = isLoaded && friends?.Count > Friends.Count ? friends.FindAll(one => !IsUserMyFriend(one.Profile?.UserId ?? 0)) : [];
        isLoaded |= friends is not null;
        if (!isLoaded) insisting ??= Run(LoadOnceBack());
        Friends = friends ?? Friends;
        Clubs = clubs ?? Clubs;
        foreach (var member in (IEnumerable<FriendUserData>)[.. Clubs, .. Suggested, .. MorePlayers, .. others])
            if (Friends.Find(friend => friend.Profile?.UserId == member.Profile?.UserId) is { } friend) member.Status = friend.Status;
        await FetchFriendsItemData();
        if (this.Exists()) EventManager.Invoke(GameEvent.OnFriendsUpdated);
        return newcomers;
    }

    /// Whoever has friends isn't told to find some because of one lost answer.
    IEnumerator LoadOnceBack()
    {
        for (int tries = 0; !isLoaded; tries++)
        {
            yield return Wait.RealSeconds(pause.After(tries));
            yield return NetworkUtils.WaitForInternetConnection();
            yield return UpdateFriends();
        }
    }

    /// Who played last comes first. Null when there was no answer.
    public async Task<List<FriendUserData>?> FetchFriendsList() => !IsFeatureEnabled ? []
        : ToList(await FriendsServices.FetchFriendsList(MostFriends)) is { } friends ? [.. friends.OrderByDescending(static one => one.LastLoginTime)] : null;

    /// <inheritdoc cref="FetchFriendsList"/>
    public async Task<List<FriendUserData>?> FetchClubsList()
    {
        if (!IsFeatureEnabled) return [];
        var answer = await FriendsServices.FetchClubMembers();
        if (!answer.IsSuccess) Log.LogChannel($"Getting friend club members failed. Response error {answer.Error}");
        return ToList(answer);
    }

    List<FriendUserData>? ToList(Response<List<FriendsUserDto>> answer) =>
        ResponseUtils.IsSuccess(this, answer) ? FriendsUtils.ToFriendUserData(answer.Data) : null;

    /// Players whom the player may want to know, a level before friends lend.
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
        int fetch = ++countFetches;
        await this.Ask(FriendsServices.GetUnreadInvitesCount, answer =>
        {
            // A later one knows better.
            if (fetch < installedCount) return;
            installedCount = fetch;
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

    readonly HashSet<int> newInSight = [];

    /// For whoever shows this friend. He stays new until the player looks away.
    public bool IsNewInSight(int userId)
    {
        if (!GetIsFriendSeen(userId) && newInSight.Add(userId)) SetIsFriendSeen(userId, true);
        return newInSight.Contains(userId);
    }

    public void LookAway() => newInSight.Clear();

    public static bool GetIsFriendSeen(int userId) => userId == GlobalData.UserId || LocalStorage.GetFlag(SeenFriends, $"{userId}", false);
    public static void SetIsFriendSeen(int userId, bool value) => LocalStorage.SaveFlag(SeenFriends, $"{userId}", value);
}
