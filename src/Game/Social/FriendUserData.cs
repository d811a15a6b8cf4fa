using Verrow.Common.Friends;

namespace Hollyrest;

/// A player who is a friend, has asked to be one, or may become one.
public sealed class FriendUserData
{
    public FriendUserData(ProfileData? profileData) => Profile = profileData;

    public FriendUserData(FriendsUserDto? dto)
    {
        if (dto is null) return;
        Profile = new ProfileData().Set(dto.Profile, raiseEvent: true);
        (Status, LastLoginTime, IsRead) = (dto.Status, dto.LastLoginTime, dto.IsRead);
        string line = dto.DescriptionKey is { Length: > 0 } key ? Loc.Get(key) : "";
        Description = dto.DynamicContent is { } values ? SafeSet.Format(line, values!) : line;
        Garden = SafeSet.Format(dto.DynamicContent?.GetValueOrDefault("garden"), "SIZE", "512");
        AskForGiftStatus.Set(dto.AskForGiftStatus);
    }

    public ProfileData? Profile { get; set; }
    public FriendsUserStatus Status { get; set; }

    /// Text below the name.
    public string? Description { get; set; }

    /// URL of the picture of one of this player's gardens; null if the server sends none.
    public string? Garden { get; set; }

    public DateTime LastLoginTime { get; set; }

    /// The player has seen this invitation.
    public bool IsRead { get; set; }

    /// The seed pack that this player asks friends for.
    public AskForGiftStatusData AskForGiftStatus { get; init; } = new();

    public override string? ToString() => Profile?.Name;
}
