using Verrow.Common.Friends;

namespace Hollyrest;

/// Asks whether the player wants to turn somebody down.
public class FriendDeclinePopup : Panel
{
    readonly Label bodyLabel = null!;
    readonly Button declineButton = null!;

    ProfileData? profile;
    int index;

    /// Takes who has asked, and his place in the list.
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
        // If it didn't arrive, the request still waits in the list.
        if (this.Exists() && profile == declined) OnClosePressed();
    }
}
