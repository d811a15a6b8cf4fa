using Verrow.Common.Friends;

namespace Hollyrest;

/// A row among friends: a player, a contact, or a way to find more of them.
public sealed class FriendButtonData
{
    public string Text { get; set; } = "";
    public string? Image { get; set; }
    public string Description { get; set; } = "";
    public DateTime LastLoginTime { get; set; }
    public FriendUserData? UserData { get; set; }
    public string ButtonText { get; set; } = "";

    /// Text for the reward; empty if there is none or it was already earned.
    public string IncentiveText { get; set; } = "";

    public string Style { get; set; } = "";
    public Action? OnButtonPressed { get; set; }

    /// The player has seen this invitation.
    public bool IsRead { get; set; }

    public FriendsUtils.ContactSource Source { get; set; }

    /// Where the player found this person; sent to the server with a friend request.
    public InviteSource InviteSource { get; set; }

    public FriendButtonData Set(FriendUserData user)
    {
        (UserData, Text, Image, ButtonText) = (user, user.Profile?.Name ?? "", user.Profile?.Image, StringConstants.Friends.Add);
        (Description, LastLoginTime, IsRead, Source) = (user.Description ?? "", user.LastLoginTime, user.IsRead, FriendsUtils.ContactSource.None);
        return this;
    }
}
