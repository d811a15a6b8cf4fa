using Verrow.Common.Friends;

namespace Hollyrest;

// Friendship with the owner of the profile: request, reply and removal.
public partial class ProfileLayout
{
    readonly FriendGradientButton friendButton = null!;

    Task? asking;

    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    /// Whether the friend button is shown, which needs space below the layout.
    public bool HasFriendButton => friendButton.Object.ActiveSelf;

    void ListenToFriends()
    {
        friendButton.Pressed = OnFriendButtonPressed;
        this.Listen(UIEvent.OnFriendRemoved, id => SetStatus(id, FriendsUserStatus.Unknown));
        this.Listen(UIEvent.OnFriendRetracted, id => SetStatus(id, FriendsUserStatus.Unknown));
        this.Listen(UIEvent.OnFriendAcceptedRequest, id => SetStatus(id, FriendsUserStatus.Accepted));
        this.Listen(GameEvent.OnFriendsUpdated, SetDirty);
    }

    void SetStatus(object? who, FriendsUserStatus status)
    {
        if (who is not int id || id != UserId) return;
        Friends?.SetFriendStatus(id, status);
        SetDirty();
    }

    void ShowFriendButton()
    {
        bool isShown = !IsViewingMyself && FriendsManager.IsFeatureEnabled && Object.Above<ProfileScreen>()?.GetIsValidSource() != false;
        friendButton.SetActive(isShown);
        if (isShown) friendButton.SetData(FriendsUtils.GetFriendStatus(UserId));
    }

    async void OnFriendButtonPressed()
    {
        if (asking is { IsCompleted: false } || Friends is not { } friends) return;
        int id = UserId;
        var status = FriendsUtils.GetFriendStatus(id);
        bool isReply = status == FriendsUserStatus.Pending;
        if (status == FriendsUserStatus.Accepted) FriendsManager.OpenFriendsRemovePopup(id, showReportOption: false);
        else if (status == FriendsUserStatus.Sent) friends.OpenRetractInvitePopup(id, Index);
        else if (friends.HasReachedMaxFriends)
            EventManager.Invoke(isReply ? UIEvent.OnMaxAcceptableInvitesReached : UIEvent.OnMaxInvitableFriendsReached, friendButton.Rectangle);
        else
        {
            try
            {
                var answer = isReply ? friends.ReplyInvite(id, InviteReply.Accept, Index) : friends.InviteFriend(id, 0, InviteSource.Profile);
                asking = answer;
                OnFriendRequestAnswered(id, await answer, isReply);
            }
            catch (Exception exception) { Log.LogException(exception); }
        }
    }

    void OnFriendRequestAnswered(int id, FriendsUserStatus status, bool isReply)
    {
        if (!this.Exists()) return;
        if (status == FriendsUserStatus.Unavailable)
            EventManager.Invoke(isReply ? UIEvent.OnOtherUserMaxAcceptableInvitesReached : UIEvent.OnCanNotSendOtherPlayerMaxReached, friendButton.Rectangle);
        // The profile may show another player by now. The status of this one has changed all the same.
        if (status is FriendsUserStatus.Sent or FriendsUserStatus.Accepted) Friends?.SetFriendStatus(id, status);
        SetDirty();
        if (!isReply) EventManager.Invoke(AnalyticsEvent.OnPlayerAddFromProfile);
        else if (status == FriendsUserStatus.Accepted) EventManager.Invoke(AnalyticsEvent.OnAcceptPendingInvitation);
    }
}
