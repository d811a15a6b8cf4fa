using Verrow.Common.Friends;

namespace Hollyrest;

/// Says on somebody's profile what he is to the player, and does the next thing about it.
public class FriendGradientButton : Layout<FriendsUserStatus>
{
    readonly Box ground = null!;
    readonly Label label = null!;

    public Action? Pressed { get; set; }

    /// Takes a FriendsUserStatus.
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
