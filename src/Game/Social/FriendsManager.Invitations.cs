using Kinloft.Common;
using Verrow.Common.Friends;
using Verrow.Common.Infrastructure;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Friend requests, sent and received.
public partial class FriendsManager
{
    /// Ids of the players whose request is being answered.
    readonly HashSet<int> pendingActions = [];

    /// Received friend requests, as far as they are loaded.
    internal StreamingList<FriendUserData> Waiting { get; } = new();

    int latestPendingFetch;

    // ---- sent requests ----

    /// Sends a friend request, and returns the new status. The index is that of the tapped row, for the analytics.
    public async Task<FriendsUserStatus> InviteFriend(int userId, int layoutIndex, InviteSource inviteSource)
    {
        if (!IsFeatureEnabled) return FriendsUserStatus.Unknown;
        if (HasReachedMaxFriends)
        {
            Log.LogChannel($"Friends soft cap({Configs.Friends.FriendsSoftCap}) reached");
            return FriendsUserStatus.Unavailable;
        }
        var answer = await FriendsServices.InviteFriend(userId, inviteSource);
        if (!ResponseUtils.IsSuccess(this, answer)) return await GetErrorReturnStatus(answer.Error);
        EventManager.Invoke(AnalyticsEvent.OnInviteSent, (userId, ToAnalyticsJson(inviteSource.ToString().ToLowerInvariant(), layoutIndex)));
        return FriendsUserStatus.Sent;
    }

    /// Fetches all sent friend requests. Players who are already known are skipped, since their status is newer.
    Task FetchSent() => this.Ask(static () => FriendsServices.FetchPending(null, MaxFetchedFriends, fetchSent: true), answer =>
    {
        if (ToList(answer)?.FindAll(one => Find(one.Profile?.UserId ?? 0) is null) is not { Count: > 0 } asked) return;
        others.AddRange(asked);
        EventManager.Invoke(GameEvent.OnFriendsUpdated);
    });

    async Task<FriendsUserStatus> GetErrorReturnStatus(Error? error)
    {
        if (!this.Exists() || error is null) return FriendsUserStatus.Unknown;
        if (error.Code == VerrowErrors.Friends.FriendsCapReached.Code) return FriendsUserStatus.Unavailable;
        if (error.Code == VerrowErrors.Friends.InviteAlreadyExists.Code)
        {
            await UpdateFriends();
            return FriendsUserStatus.Sent;
        }
        // Players can have friends before they reach the level for the list of friends.
        if (error.Code == VerrowErrors.Friends.UsersAreFriends.Code) return FriendsUserStatus.Accepted;
        HandleError(error);
        return FriendsUserStatus.Unknown;
    }

    public async Task<bool> RetractInvite(int userId, InviteSource source)
    {
        if (!IsFeatureEnabled) return false;
        var answer = await FriendsServices.DeleteInvite(userId, source);
        // A missing request was withdrawn by a call whose response was lost, or has been answered meanwhile.
        if (!answer.IsSuccess && answer.Error?.Code != VerrowErrors.Friends.CantFindInvite.Code)
        {
            HandleError(answer.Error);
            return false;
        }
        if (!this.Exists()) return false;
        await UpdateFriends();
        return !IsUserMyFriend(userId);
    }

    /// Adds the friend whose link the player has followed. No view is open that explains a full list of friends, so a message does.
    public async Task AddFriend(int userId)
    {
        if (!IsFeatureEnabled) return;
        var answer = await FriendsServices.AddFriend(userId);
        if (answer.IsSuccess) return;
        HandleError(answer.Error);
        if (answer.Error?.Code == VerrowErrors.Friends.FriendsCapReached.Code)
            CanvasManager.Instance?.Message(HasReachedMaxFriends
                ? string.Format(StringConstants.Friends.CanNotSendRequest, Configs.Friends.FriendsSoftCap)
                : StringConstants.Friends.CanNotSendOtherPlayerMaxReached);
    }

    /// The source is the place in the UI, for the analytics.
    public async Task<bool> DeleteFriend(int userId, string source)
    {
        if (!IsFeatureEnabled) return false;
        var answer = await FriendsServices.DeleteFriend(userId);
        // A missing friend counts as removed: the response to an earlier call may have been lost.
        if (!answer.IsSuccess && answer.Error?.ErrorCode != Errors.General.EntityNotFound.ErrorCode)
        {
            HandleError(answer.Error);
            return false;
        }
        if (!this.Exists()) return false;
        // The friend is also removed here, since the updated list may fail to load.
        Friends.RemoveAll(one => one.Profile?.UserId == userId);
        EventManager.Invoke(AnalyticsEvent.OnFriendRemoved, (userId, $$"""{"friend_removal_source":"{{source}}"}"""));
        await UpdateFriends();
        return true;
    }

    static string ToAnalyticsJson(string source, int placement) => $$"""{"friend_invite_source":"{{source}}", "placement":{{placement}}}""";

    /// Shows an error to the player, except for a full list of friends, which the views explain.
    static void HandleError(Error? error)
    {
        if (error is null) return;
        if (error.Code == VerrowErrors.Friends.FriendsCapReached.Code)
        {
            Log.LogChannel("Max Friends Reached, tool tip should be displayed");
            return;
        }
        ErrorUtils.HandleError(error);
        ErrorUtils.ShowToDevelopers(error);
    }

    // ---- received requests ----

    /// Answers a friend request, and returns the new status: still Pending if the response was lost.
    public async Task<FriendsUserStatus> ReplyInvite(int userId, InviteReply reply, int sourceLayoutIndex)
    {
        if (!IsFeatureEnabled || !pendingActions.Add(userId)) return FriendsUserStatus.Pending;
        try
        {
            var answer = await FriendsServices.ReplyInvite(userId, reply);
            if (!ResponseUtils.IsSuccess(this, answer))
            {
                HandleError(answer.Error);
                RefreshAfterLostResponse(userId);
                return answer.Error?.Code == VerrowErrors.Friends.FriendsCapReached.Code ? FriendsUserStatus.Unavailable : FriendsUserStatus.Pending;
            }
            if (reply == InviteReply.Accept) MarkAsFriend(userId);
            await UpdateFriends();
            _ = RefreshPending(true);
            EventManager.Invoke(AnalyticsEvent.OnInviteReplied, (userId, ToAnalyticsJson($"{answer.Data?.Source}", sourceLayoutIndex), reply));
            EventManager.Invoke(UIEvent.OnInviteReplied, userId);
            if (reply != InviteReply.Accept) return FriendsUserStatus.Declined;
            OpenFriendRequestAcceptedPopup(userId, isAccepting: true);
            return FriendsUserStatus.Accepted;
        }
        finally { pendingActions.Remove(userId); }
    }

    /// After a lost response, the request may have been answered all the same. Fetches the lists again, and announces the friend if there is a new one.
    async void RefreshAfterLostResponse(int userId)
    {
        _ = RefreshPending(true);
        bool wasFriend = IsUserMyFriend(userId);
        await UpdateFriends();
        // The player may be answering once more.
        if (this.Exists() && !wasFriend && IsUserMyFriend(userId) && !pendingActions.Contains(userId)) OpenFriendRequestAcceptedPopup(userId, isAccepting: true);
    }

    /// Fetches the next page of received requests, and returns whether there was one.
    public async Task<bool> FetchPending() => IsFeatureEnabled && Waiting.CanStreamList(Time.Now) && (await FetchPending(Waiting.LastId)).IsSuccess;

    /// Fetches received requests again from the first page, or only what is missing. The first page is retried until it arrives, since badges already count its
    /// requests.
    public async Task RefreshPending(bool clear)
    {
        if (!IsFeatureEnabled) return;
        await (clear || Waiting.LastId is null ? this.Ask(FetchFirstPending, static _ => { }) : FetchPending());
        await FetchPendingCount();
    }

    Task<Response<List<FriendsUserDto>>> FetchFirstPending() => FetchPending(null);

    async Task<Response<List<FriendsUserDto>>> FetchPending(string? lastId)
    {
        int fetch = ++latestPendingFetch;
        Waiting.IsPending = true;
        var answer = await FriendsServices.FetchPending(lastId, FetchCount, fetchSent: false);
        // Stale response: the list is being fetched again from the first page.
        if (fetch != latestPendingFetch) return answer;
        Waiting.IsPending = false;
        if (!ResponseUtils.IsSuccess(this, answer))
        {
            Waiting.LastError = Time.Now;
            return answer;
        }
        if (lastId is null) Waiting.Clear();
        var page = FriendsUtils.ToFriendUserData(answer.Data);
        Waiting.LastId = $"{page.LastOrDefault()?.Profile?.UserId ?? 0}";
        Waiting.HasNext = page.Count == FetchCount;
        Waiting.List.AddRange(page.Where(one => !Waiting.List.Exists(known => known.Profile?.UserId == one.Profile?.UserId)));
        EventManager.Invoke(UIEvent.OnPendingFetch);
        return answer;
    }

    // ---- new friends ----

    async void Handle(InviteReplyEvent news)
    {
        if (!IsFeatureEnabled) return;
        // The new friend may have sent a request, too, which is obsolete.
        _ = RefreshPending(true);
        await UpdateFriends();
        int friend = news.InviterUserId == GlobalData.UserId ? news.InvitedUserId : news.InviterUserId;
        MarkAsFriend(friend);
        OpenFriendRequestAcceptedPopup(friend, isAccepting: false);
    }

    /// Marks a player as a friend, even if the updated list fails to load.
    void MarkAsFriend(int userId)
    {
        SetFriendStatus(userId, FriendsUserStatus.Accepted);
        if (!IsUserMyFriend(userId)) Friends.Add(Find(userId)!);
    }

    /// A player who has sent a request is no longer suggested.
    void Handle(InviteSentEvent news)
    {
        Suggested.RemoveAll(one => one.Profile?.UserId == news.InviterUserId);
        _ = RefreshPending(true);
    }

    /// Announces new friends from the time while the game was in the background or disconnected.
    public async Task CheckForNewFriends()
    {
        if (!CanUseLeaderboard) return;
        await Task.WhenAll((await UpdateFriends()).Select(friend => FetchNewFriend(friend.Profile?.UserId ?? 0)));
        AnnounceNewFriends();
    }

    // ---- invitations to the game ----

    public static void SendInvite() => LinkInvite("friends");

    public static void LinkInvite(string uiContext)
    {
        if (IsFeatureEnabled) Engine.Get<InviteManager>()?.Invite(uiContext);
    }

    // ---- popups and screens ----

    public void OpenPendingRequestsPopup() => CanvasManager.Instance?.OpenPopup<FriendsPendingInvitesPopup>(Waiting);

    public static void OpenSearchPopup(bool clearOnOpen)
    {
        EventManager.Invoke(UIEvent.OnFriendsSearchPopupOpened);
        CanvasManager.Instance?.OpenPopup<FriendsSearchPopup>(clearOnOpen);
    }

    /// If no contacts are known, the address book is read again, since it may have been filled meanwhile.
    public static void ShowContacts()
    {
        if (CanvasManager.Instance?.TopPopup is null) OpenSearchPopup(true);
        EventManager.Invoke(UIEvent.OnShowContacts);
        if (Engine.Get<FriendsManager>() is { Contacts.Count: 0 } friends) friends.RequestContactPermissions(isWished: true);
    }

    public static void OpenFriendsAddFromClubsPopup() => CanvasManager.Instance?.OpenPopup<FriendsAddFromClubsPopup>();

    public void OpenRetractInvitePopup(int userId, int layoutIndex)
    {
        if (Find(userId) is { } invited) CanvasManager.Instance?.OpenPopup<FriendsRetractInvitePopup>((invited, layoutIndex));
    }

    public static void OpenFriendsRemovePopup(int id, bool showReportOption) =>
        CanvasManager.Instance?.OpenPopup<FriendsRemovePopup>(new FriendsRemovePopup.Data(id, showReportOption));

    public void OpenWelcomePopup(bool ignoreFlag)
    {
        if (IsWelcomeSeen && !ignoreFlag)
        {
            EventManager.Invoke(NUFEvent.OnFriendsWelcomePopupClosed);
            return;
        }
        CanvasManager.Instance?.OpenPopup<FriendsWelcomePopup>();
        IsWelcomeSeen = true;
    }

    public static void OpenFriendsHelpedPopup(FriendsHelpedData data) => CanvasManager.Instance?.OpenPopup<FriendsHelpedPopup>(data);

    /// New friends whom the player hasn't been told about yet.
    readonly List<ProfileData> unannouncedFriends = [];

    /// Queues a popup for each new friend. Waits for the end of a tutorial, which could close the popup unread.
    void AnnounceNewFriends()
    {
        if (NUFManager.IsNUFFlowActive) return;
        foreach (var friend in unannouncedFriends)
            CanvasManager.Instance?.QueuePopup<FriendRequestAcceptedPopup>(new FriendRequestAcceptedPopup.Data(friend, IsAccepting: false));
        unannouncedFriends.Clear();
    }

    public async void OpenFriendRequestAcceptedPopup(int friendId, bool isAccepting)
    {
        await FetchNewFriend(friendId, isAccepting);
        AnnounceNewFriends();
    }

    async Task FetchNewFriend(int friendId, bool isAccepting = false)
    {
        if (!IsFeatureEnabled || Engine.Get<UserManager>() is not { } users) return;
        // Falls back to the list of friends if the profile can't be fetched.
        var friend = await users.FetchProfile(friendId) ?? Friends.Find(one => one.Profile?.UserId == friendId)?.Profile;
        if (friend is null || !this.Exists()) return;
        if (isAccepting) CanvasManager.Instance?.OpenPopup<FriendRequestAcceptedPopup>(new FriendRequestAcceptedPopup.Data(friend, isAccepting));
        else if (!unannouncedFriends.Exists(one => one.UserId == friendId)) unannouncedFriends.Add(friend);
        EventManager.Invoke(UIEvent.OnFriendAcceptedRequest, friendId);
    }

    public static void GoToProfileScreen(int userId)
    {
        if (CanvasManager.Instance is not { } canvas) return;
        var backToList = GetReturnAction(canvas.TopPopup);
        canvas.LeavePopups();
        canvas.Transition<ProfileScreen>(userId, onBack: backToList);
    }

    /// Returns an action that reopens the list at the same scroll position when the player comes back from a profile; null for other popups.
    static Action? GetReturnAction(SceneObject? list)
    {
        Action? open = list?.Get<Panel>() switch
        {
            FriendsSearchPopup => static () => OpenSearchPopup(false),
            FriendsAddFromClubsPopup => OpenFriendsAddFromClubsPopup,
            FriendsPendingInvitesPopup => ReopenPendingRequests,
            _ => null,
        };
        if (open is null) return null;
        float place = list!.Below<ScrollView>()!.Content.AnchoredPosition.Y;
        return () =>
        {
            open();
            CanvasManager.Instance?.TopPopup?.Below<ScrollView>()?.SetToVerticalPosition(place);
        };
    }

    /// The player may have answered the last request on the profile.
    static void ReopenPendingRequests()
    {
        if (Engine.Get<FriendsManager>() is { Pending.Count: > 0 } friends) friends.OpenPendingRequestsPopup();
    }
}
