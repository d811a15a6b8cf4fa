using Verrow.Common.Friends;

namespace Hollyrest;

/// Asks for confirmation before a friend request is declined.
public class FriendDeclinePopup : Panel
{
    readonly Label bodyLabel = null!;
    readonly Button declineButton = null!;

    ProfileData? profile;
    int index;

    /// The data is a tuple of the sender's profile and the row's index in the list.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not (ProfileData who, int where)) return;
        (profile, index) = (who, where);
        bodyLabel.Text = string.Format(StringConstants.Friends.DeclineInvitation, $"<b>{who.Name}</b>");
    }

    public async void OnDeclinePressed()
    {
        if (profile is not { } declined || Engine.Get<FriendsManager>() is not { } friends) return;
        await Busy.While(declineButton, friends.ReplyInvite(declined.UserId, InviteReply.Decline, index));
        EventManager.Invoke(AnalyticsEvent.OnDeclinePendingConfirm);
        // The popup also closes after a failure: the request is still in the list.
        if (this.Exists() && profile == declined) OnClosePressed();
    }
}
