using Verrow.Common.Friends;

namespace Hollyrest;

/// Somebody whom the player knows or may get to know.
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

    /// Stands under the name.
    public string? Description { get; set; }

    /// The picture of one that the player has liked, or that many have.
    public string? Garden { get; set; }

    public DateTime LastLoginTime { get; set; }

    /// The player has seen this invitation.
    public bool IsRead { get; set; }

    /// The seed pack that he asks for.
    public AskForGiftStatusData AskForGiftStatus { get; init; } = new();

    public override string? ToString() => Profile?.Name;
}
