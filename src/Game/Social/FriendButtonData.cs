namespace Hollyrest;

/// A row among friends.
public sealed class FriendButtonData
{
    public FriendUserData? UserData { get; set; }
    public string Description { get; set; } = "";
    public DateTime LastLoginTime { get; set; }
    public Action? OnButtonPressed { get; set; }
}
