using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using ProtoBuf;

namespace Verrow.Common.Dtos;

/// A player as everyone may see them.
[ProtoContract]
public class ProfileDto : UserDto
{
    [ProtoMember(102)] public double StarScore { get; set; }
    [ProtoMember(103)] public PlayerXpDto? XpStatus { get; set; }
    [ProtoMember(104)] public long NumEntries { get; set; }
    [ProtoMember(105)] public long NumVotingRounds { get; set; }

    /// Number of trees that the player has planted in the game.
    [ProtoMember(106)] public long NumOTP { get; set; }

    [ProtoMember(107)] public int SelectedTitleId { get; set; }
    [ProtoMember(108)] public int DefaultQualitySetting { get; set; }
    [ProtoMember(109)] public DateTime? LastBorrowedOn { get; set; }
    [ProtoMember(110)] public string? ClubId { get; set; }

    /// Only set in the player's own profile. Messages are logged as JSON, so JsonIgnore keeps the number out of the logs.
    [ProtoMember(111), System.Text.Json.Serialization.JsonIgnore] public string? PhoneNumber { get; set; }
}
