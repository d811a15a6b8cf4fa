using Kinloft.Common;
using Verrow.Common.Friends;
using Verrow.Common.Infrastructure;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Asking others to be friends, and answering them.
public partial class FriendsManager
{
    /// Those who are being answered.
    readonly HashSet<int> pendingActions = [];

    /// Those who have asked the player, as far as they are loaded.
    internal StreamingList<FriendUserData> Waiting { get; } = new();

    int pendingFetches;

    // ---- asking ----

    /// Returns what the player now is to them. The index says where the row stood that was pressed.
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
        EventManager.Invoke(AnalyticsEvent.OnInviteSent, (userId, Describe(inviteSource.ToString().ToLowerInvariant(), layoutIndex)));
        return FriendsUserStatus.Sent;
    }

    /// Those whom the player has asked, wherever he met them. What is known of somebody already is newer.
    Task FetchSent() => this.Ask(static () => FriendsServices.FetchPending(null, MostFriends, fetchSent: true), answer =>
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
        // Beginners have friends before they have a list of them.
        if (error.Code == VerrowErrors.Friends.UsersAreFriends.Code) return FriendsUserStatus.Accepted;
        HandleError(error);
        return FriendsUserStatus.Unknown;
    }

    public async Task<bool> RetractInvite(int userId, InviteSource source)
    {
        if (!IsFeatureEnabled) return false;
        var answer = await FriendsServices.DeleteInvite(userId, source);
        // One that is gone already was withdrawn by a call whose answer was lost, or answered meanwhile.
        if (!answer.IsSuccess && answer.Error?.Code != VerrowErrors.Friends.CantFindInvite.Code)
        {
            HandleError(answer.Error);
            return false;
        }
        if (!this.Exists()) return false;
        await UpdateFriends();
        return !IsUserMyFriend(userId);
    }

    /// For whoever follows a friend's link. No view says there that one of them has no room for more friends.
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

    /// The source says where in the game that was.
    public async Task<bool> DeleteFriend(int userId, string source)
    {
        if (!IsFeatureEnabled) return false;
        var answer = await FriendsServices.DeleteFriend(userId);
        // Whoever is gone already, perhaps by a call whose answer was lost, is gone.
        if (!answer.IsSuccess && answer.Error?.ErrorCode != Errors.General.EntityNotFound.ErrorCode)
        {
            HandleError(answer.Error);
            return false;
        }
        if (!this.Exists()) return false;
        // The list may not arrive.
        Friends.RemoveAll(one => one.Profile?.UserId == userId);
        EventManager.Invoke(AnalyticsEvent.OnFriendRemoved, (userId, $$"""{"friend_removal_source":"{{source}}"}"""));
        await UpdateFriends();
        return true;
    }

    static string Describe(string source, int placement) => $$"""{"friend_invite_source":"{{source}}", "placement":{{placement}}}""";

    /// That nobody can have more friends is for the views to say.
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

    // ---- being asked ----

    /// Returns what the player now is to them. After an answer that didn't arrive they still wait for one.
    public async Task<FriendsUserStatus> ReplyInvite(int userId, InviteReply reply, int sourceLayoutIndex)
    {
        if (!IsFeatureEnabled || !pendingActions.Add(userId)) return FriendsUserStatus.Pending;
        try
        {
            var answer = await FriendsServices.ReplyInvite(userId, reply);
            if (!ResponseUtils.IsSuccess(this, answer))
            {
                HandleError(answer.Error);
                LookWhatHasArrived(userId);
                return answer.Error?.Code == VerrowErrors.Friends.FriendsCapReached.Code ? FriendsUserStatus.Unavailable : FriendsUserStatus.Pending;
            }
            if (reply == InviteReply.Accept) Befriend(userId);
            await UpdateFriends();
            _ = RefreshPending(true);
            EventManager.Invoke(AnalyticsEvent.OnInviteReplied, (userId, Describe($"{answer.Data?.Source}", sourceLayoutIndex), reply));
            EventManager.Invoke(UIEvent.OnInviteReplied, userId);
            if (reply != InviteReply.Accept) return FriendsUserStatus.Declined;
            OpenFriendRequestAcceptedPopup(userId, isAccepting: true);
            return FriendsUserStatus.Accepted;
        }
        finally { pendingActions.Remove(userId); }
    }

    /// Whom the player has answered already, and heard nothing of it, doesn't wait any more, and may be a friend.
    async void LookWhatHasArrived(int userId)
    {
        _ = RefreshPending(true);
        bool wasFriend = IsUserMyFriend(userId);
        await UpdateFriends();
        // He may be saying it again by now.
        if (this.Exists() && !wasFriend && IsUserMyFriend(userId) && !pendingActions.Contains(userId)) OpenFriendRequestAcceptedPopup(userId, isAccepting: true);
    }

    /// The next page of those who wait for the player's answer. Whether there was one.
    public async Task<bool> FetchPending() => IsFeatureEnabled && Waiting.CanStreamList(Time.Now) && (await FetchPending(Waiting.LastId)).IsSuccess;

    /// From the beginning, or only what is missing. The first page is asked for until it comes: badges already count who is on it.
    public async Task RefreshPending(bool clear)
    {
        if (!IsFeatureEnabled) return;
        await (clear || Waiting.LastId is null ? this.Ask(FetchFirstPending, static _ => { }) : FetchPending());
        await FetchPendingCount();
    }

    Task<Response<List<FriendsUserDto>>> FetchFirstPending() => FetchPending(null);

    async Task<Response<List<FriendsUserDto>>> FetchPending(string? lastId)
    {
        int fetch = ++pendingFetches;
        Waiting.IsPending = true;
        var answer = await FriendsServices.FetchPending(lastId, FetchCount, fetchSent: false);
        // Somebody has begun anew meanwhile.
        if (fetch != pendingFetches) return answer;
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
        // He may have asked, too, before the player did.
        _ = RefreshPending(true);
        await UpdateFriends();
        int friend = news.InviterUserId == GlobalData.UserId ? news.InvitedUserId : news.InviterUserId;
        Befriend(friend);
        OpenFriendRequestAcceptedPopup(friend, isAccepting: false);
    }

    /// He is a friend, whether the list that says so arrives or not.
    void Befriend(int userId)
    {
        SetFriendStatus(userId, FriendsUserStatus.Accepted);
        if (!IsUserMyFriend(userId)) Friends.Add(Find(userId)!);
    }

    /// Whoever has asked isn't suggested any more.
    void Handle(InviteSentEvent news)
    {
        Suggested.RemoveAll(one => one.Profile?.UserId == news.InviterUserId);
        _ = RefreshPending(true);
    }

    /// Announces those who were won while the game was away.
    public async Task CheckForNewFriends()
    {
        if (!CanUseLeaderboard) return;
        await Task.WhenAll((await UpdateFriends()).Select(friend => Learn(friend.Profile?.UserId ?? 0)));
        TellNews();
    }

    // ---- people who don't play yet ----

    public static void SendInvite() => LinkInvite("friends");

    /// The player chooses how to send it.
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

    /// An empty address book may have been filled meanwhile.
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

    /// Those who have said yes somewhere else, until it is told.
    readonly List<ProfileData> untold = [];

    /// Each in a popup of his own, one after the other. A lesson would lead the player away from it unread.
    void TellNews()
    {
        if (NUFManager.IsNUFFlowActive) return;
        foreach (var friend in untold)
            CanvasManager.Instance?.QueuePopup<FriendRequestAcceptedPopup>(new FriendRequestAcceptedPopup.Data(friend, IsAccepting: false));
        untold.Clear();
    }

    public async void OpenFriendRequestAcceptedPopup(int friendId, bool isAccepting)
    {
        await Learn(friendId, isAccepting);
        TellNews();
    }

    async Task Learn(int friendId, bool isAccepting = false)
    {
        if (!IsFeatureEnabled || Engine.Get<UserManager>() is not { } users) return;
        // Without an answer, the list of friends knows him.
        var friend = await users.FetchProfile(friendId) ?? Friends.Find(one => one.Profile?.UserId == friendId)?.Profile;
        if (friend is null || !this.Exists()) return;
        if (isAccepting) CanvasManager.Instance?.OpenPopup<FriendRequestAcceptedPopup>(new FriendRequestAcceptedPopup.Data(friend, isAccepting));
        else if (!untold.Exists(one => one.UserId == friendId)) untold.Add(friend);
        EventManager.Invoke(UIEvent.OnFriendAcceptedRequest, friendId);
    }

    public static void GoToProfileScreen(int userId)
    {
        if (CanvasManager.Instance is not { } canvas) return;
        var backToList = WayBackTo(canvas.TopPopup);
        canvas.LeavePopups();
        canvas.Transition<ProfileScreen>(userId, onBack: backToList);
    }

    /// Whoever has looked at one of several people goes on among the others, where he was.
    static Action? WayBackTo(SceneObject? list)
    {
        Action? open = list?.Get<Panel>() switch
        {
            FriendsSearchPopup => static () => OpenSearchPopup(false),
            FriendsAddFromClubsPopup => OpenFriendsAddFromClubsPopup,
            FriendsPendingInvitesPopup => OpenWhatIsPending,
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

    /// The player may have answered the last one meanwhile.
    static void OpenWhatIsPending()
    {
        if (Engine.Get<FriendsManager>() is { Pending.Count: > 0 } friends) friends.OpenPendingRequestsPopup();
    }
}
