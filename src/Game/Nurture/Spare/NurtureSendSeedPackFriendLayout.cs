namespace Hollyrest;

/// A friend who can be sent a seed pack.
public class NurtureSendSeedPackFriendLayout : Layout
{
    readonly UserProfileGroup userProfileGroup = null!;
    readonly UserTitleGroup titleGroup = null!;
    readonly Label descriptionLabel = null!;
    readonly Pill lastLoginPill = null!;

    FriendButtonData? friend;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref friend)) return;
        FriendsUtils.SetLastLoginTime(lastLoginPill, friend.LastLoginTime);
        userProfileGroup.SetData(friend.UserData?.Profile);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (friend is null) return;
        bool hasDescription = friend.Description.Length > 0;
        userProfileGroup.Refresh();
        descriptionLabel.Text = friend.Description;
        descriptionLabel.SetActive(hasDescription);
        titleGroup.SetActive(!hasDescription && UserUtils.GetTitleData(friend.UserData?.Profile) is not null);
        if (titleGroup.Object.ActiveSelf) titleGroup.SetData(UserUtils.GetTitleData(friend.UserData?.Profile));
    }

    public void OnSendPressed() => friend?.OnButtonPressed?.Invoke();
    public void OnPressed() => UserProfileGroup.ShowProfile(friend?.UserData?.Profile);

    public override void Clear()
    {
        base.Clear();
        userProfileGroup.Clear();
    }
}
