using Verrow.Common.Friends;

namespace Hollyrest;

/// Row of a received friend request, with buttons to accept and decline it.
public class PendingFriendButtonLayout : Layout<FriendButtonData>
{
    const double RemoveDelay = 1;

    readonly UserProfileGroup profileGroup = null!;
    readonly Pill lastLoginPill = null!;
    readonly Label descriptionLabel = null!, acceptLabel = null!;
    readonly SceneObject unreadDot = null!;
    readonly Button acceptButton = null!, declineButton = null!;

    Task? replying;

    FriendUserData? User => Shown?.UserData;
    int UserId => User?.Profile?.UserId ?? 0;
    bool IsAccepted => User?.Status == FriendsUserStatus.Accepted;

    protected override void Take(FriendButtonData row)
    {
        profileGroup.SetData(User?.Profile);
        descriptionLabel.Text = row.Description;
        descriptionLabel.SetActive(row.Description.Length > 0);
        FriendsUtils.SetLastLoginTime(lastLoginPill, row.LastLoginTime);
        unreadDot.ActiveSelf = !row.IsRead;
        if (!row.IsRead) ReadInvite(row);
        Refresh();
    }

    static void ReadInvite(FriendButtonData row)
    {
        if (row.UserData is not { Profile: { } profile } user || Engine.Get<FriendsManager>() is not { } friends) return;
        // Marked here at once, so that refilling the list doesn't report the request as read again.
        user.IsRead = row.IsRead = true;
        _ = friends.Ask(() => FriendsServices.ReadPendingInvite([profile.UserId]), static _ => EventManager.Invoke(UIEvent.OnInviteRead));
    }

    public override void Refresh()
    {
        base.Refresh();
        profileGroup.Refresh();
        acceptLabel.Text = IsAccepted ? StringConstants.Accepted : StringConstants.Accept;
        acceptButton.SetInteractable(!IsAccepted);
        declineButton.SetActive(!IsAccepted);
    }

    public async void OnAcceptPressed()
    {
        if (replying is { IsCompleted: false } || Engine.Get<FriendsManager>() is not { } friends || Shown is not { UserData: { } user } answered) return;
        if (friends.HasReachedMaxFriends)
        {
            EventManager.Invoke(UIEvent.OnMaxAcceptableInvitesReached, acceptButton.Rectangle);
            return;
        }
        var reply = friends.ReplyInvite(UserId, InviteReply.Accept, Index);
        replying = reply;
        var status = await Busy.While(acceptButton, reply);
        if (!this.Exists() || !IsActiveAndEnabled || Shown != answered) return;
        if (status == FriendsUserStatus.Unavailable) EventManager.Invoke(UIEvent.OnOtherUserMaxAcceptableInvitesReached, acceptButton.Rectangle);
        else user.Status = status;
        SetDirty();
        if (status != FriendsUserStatus.Accepted) return;
        EventManager.Invoke(UIEvent.OnAcceptPendingInvitation);
        EventManager.Invoke(AnalyticsEvent.OnAcceptPendingInvitation);
        _ = Tweens.After(RemoveDelay, () => EventManager.Invoke(UIEvent.OnFriendPendingAccepted, answered)).With(this);
    }

    public void OnDeclinePressed()
    {
        EventManager.Invoke(AnalyticsEvent.OnDeclinePendingInvitation);
        CanvasManager.Instance?.OpenPopup<FriendDeclinePopup>((User!.Profile!, Index));
    }

    public void OnPressed() => FriendsManager.GoToProfileScreen(UserId);

    public override void Clear()
    {
        base.Clear();
        profileGroup.Clear();
    }
}
