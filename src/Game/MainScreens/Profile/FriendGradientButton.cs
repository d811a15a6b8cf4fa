using Verrow.Common.Friends;

namespace Hollyrest;

/// Button on another player's profile: shows the friendship status and triggers the next step, such as a friend request.
public class FriendGradientButton : Layout<FriendsUserStatus>
{
    readonly Box ground = null!;
    readonly Label label = null!;

    public Action? Pressed { get; set; }

    protected override void Take(FriendsUserStatus status)
    {
        label.Text = status switch
        {
            FriendsUserStatus.Accepted => $"{StringConstants.Friends.FriendPlural} {GameConstants.Icons.checkmark}",
            FriendsUserStatus.Sent => StringConstants.Friends.RequestSent,
            FriendsUserStatus.Pending => StringConstants.Accept,
            _ => StringConstants.Friends.AddFriend,
        };
        ground.Enabled = status != FriendsUserStatus.Accepted;
        bool isLoud = status is not (FriendsUserStatus.Accepted or FriendsUserStatus.Sent);
        ground.Gradient = Gradient.Parse(isLoud ? "#62B34E #3F8E30" : "#FFFFFF #FFFFFF");
        label.Color = Styles.Get<Color>(isLoud ? "white" : status == FriendsUserStatus.Accepted ? "leafDark" : "quiet");
    }

    public void OnPressed() => Pressed?.Invoke();
}
