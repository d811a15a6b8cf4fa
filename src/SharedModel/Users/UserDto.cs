using ProtoBuf;

namespace Kinloft.Common;

/// Public data of a player.
[ProtoContract]
public class UserDto : IEquatable<UserDto>
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? DisplayName { get; set; }
    [ProtoMember(4)] public UserPicture? UserPicture { get; set; }
    [ProtoMember(5)] public PlayerType PlayerType { get; set; }
    [ProtoMember(6)] public DateTime? Created { get; set; }

    public string? PictureUrlSmall => UserPicture?.Small;
    public string? PictureUrlMedium => UserPicture?.Medium;
    public string? PictureUrlLarge => UserPicture?.Large;
    public string? PictureXLarge => UserPicture?.XLarge;
    public string? PictureXXLarge => UserPicture?.XXLarge;

    public string? GetDisplayName() => DisplayName ?? Name;

    public bool Equals(UserDto? other) => other is not null && Id == other.Id;

    /// Another object of a derived type is never equal, even if it has the same id.
    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj) || obj?.GetType() == typeof(UserDto) && Equals((UserDto)obj);

    public override int GetHashCode() => Id;

    public static bool operator ==(UserDto? left, UserDto? right) => Equals(left, right);
    public static bool operator !=(UserDto? left, UserDto? right) => !(left == right);

    public override string ToString() => $"id={Id}, name={GetDisplayName()}";
}

/// The addresses of one picture in five sizes.
[ProtoContract]
public class UserPicture
{
    [ProtoMember(1)] public string? Small { get; set; }
    [ProtoMember(2)] public string? Medium { get; set; }
    [ProtoMember(3)] public string? Large { get; set; }
    [ProtoMember(4)] public string? XLarge { get; set; }
    [ProtoMember(5)] public string? XXLarge { get; set; }
}
