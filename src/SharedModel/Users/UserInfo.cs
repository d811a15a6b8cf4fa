using Kinloft.Common.Presence;
using ProtoBuf;

namespace Kinloft.Common;

/// A player in brief, as lists and leaderboards show them.
[ProtoContract]
public class UserInfo
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? DisplayName { get; set; }
    [ProtoMember(4)] public UserPicture? UserPicture { get; set; }
    [ProtoMember(5)] public int TotalStarsEarned { get; set; }
    [ProtoMember(6)] public int Level { get; set; }
    [ProtoMember(7)] public PlayerType PlayerType { get; set; }
    [ProtoMember(8)] public int StarLevel { get; set; }
    [ProtoMember(9)] public EquippedVanityItems? EquippedVanityItems { get; set; }
    [ProtoMember(10)] public List<UserBehaviorDto> Behaviors { get; set; } = [];
    [ProtoMember(11)] public PresenceDto? Presence { get; set; }
    [ProtoMember(12)] public DateTime? Created { get; set; }

    public string? PictureUrlSmall => UserPicture?.Small;
    public string? PictureUrlMedium => UserPicture?.Medium;
    public string? PictureUrlLarge => UserPicture?.Large;

    public UserInfo() { }

    public UserInfo(UserInfo other)
    {
        UserId = other.UserId;
        Name = other.Name;
        DisplayName = other.DisplayName;
        UserPicture = other.UserPicture;
        TotalStarsEarned = other.TotalStarsEarned;
        Level = other.Level;
        PlayerType = other.PlayerType;
        StarLevel = other.StarLevel;
        EquippedVanityItems = other.EquippedVanityItems;
        Behaviors = other.Behaviors;
        Presence = other.Presence;
        Created = other.Created;
    }

    public void PopulateFromUser(UserDto user, bool includeDisplayName)
    {
        UserId = user.Id;
        Name = user.Name;
        DisplayName = includeDisplayName ? user.GetDisplayName() : user.Name;
        UserPicture = user.UserPicture;
        PlayerType = user.PlayerType;
        Created = user.Created;
    }
}

[ProtoContract]
public class UserBehaviorDto
{
    [ProtoMember(1)] public string? Behavior { get; set; }
    [ProtoMember(2)] public string? DisplayName { get; set; }
    [ProtoMember(3)] public string? Description { get; set; }
    [ProtoMember(4)] public string? NewGameImage { get; set; }
    [ProtoMember(5)] public string? MainMenuImage { get; set; }
    [ProtoMember(6)] public int Weight { get; set; }
    [ProtoMember(7)] public string? TrackingMetric { get; set; }
}
