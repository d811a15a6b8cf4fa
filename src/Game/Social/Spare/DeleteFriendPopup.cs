namespace Hollyrest;

/// Asks for confirmation before a friend is removed.
public class DeleteFriendPopup : Panel
{
    readonly Label subtitleLabel = null!;
    readonly Button removeButton = null!;

    ProfileData? friend;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref friend)) subtitleLabel.Text = string.Format(StringConstants.Friends.RemoveFriendSubtitle, friend.Name.Split(' ')[0]);
    }

    public async void OnRemovePressed()
    {
        if (friend is not { } removed || Engine.Get<FriendsManager>() is not { } friends) return;
        if (await Busy.While(removeButton, friends.DeleteFriend(removed.UserId, "profile")) && this.Exists() && friend == removed) OnClosePressed();
    }
}
