using Verrow.Common.Friends;

namespace Hollyrest;

/// Says on somebody's profile what he is to the player, and does the next thing about it.
public class FriendGradientButton : Layout<FriendsUserStatus>
{
    readonly Box ground = null!;
    readonly Icon icon = null!;
    readonly Label label = null!;

    public Action? Pressed { get; set; }

    /// Takes a FriendsUserStatus.
    protected override void Take(FriendsUserStatus status)
    {
        (label.Text, icon.Kind) = status switch
        {
            FriendsUserStatus.Accepted => (StringConstants.Friends.FriendPlural, "CheckBold"),
            FriendsUserStatus.Sent => (StringConstants.Friends.RequestSent, "Check"),
            FriendsUserStatus.Pending => (StringConstants.Accept, "AccountCheck"),
            _ => (StringConstants.Friends.AddFriend, "AccountPlus"),
        };
        bool isLoud = status is not (FriendsUserStatus.Accepted or FriendsUserStatus.Sent);
        ground.Gradient = Gradient.Parse(isLoud ? "#62B34E #3F8E30" : "#FFFFFF #FFFFFF");
        label.Color = icon.Color = Styles.Get<Color>(isLoud ? "white" : status == FriendsUserStatus.Accepted ? "leafDark" : "quiet");
    }

    public void OnPressed() => Pressed?.Invoke();
}
