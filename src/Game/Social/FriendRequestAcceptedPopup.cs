namespace Hollyrest;

public partial class FriendRequestAcceptedPopup
{
    /// Who has accepted: the player, or the friend.
    public sealed record Data(ProfileData Profile, bool IsAccepting);
}
