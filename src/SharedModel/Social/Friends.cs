using Kinloft.Common.Presence;
using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class FriendListRequest : Request
{
    [ProtoMember(1)] public string? FacebookAccessToken { get; set; }
    [ProtoMember(2)] public bool IncludeInvitableFriends { get; set; }
}

[ProtoContract]
public class FriendListResponse
{
    [ProtoMember(1)] public List<FriendDto> Friends { get; set; } = [];
    [ProtoMember(2)] public List<InvitableFriendDto>? InvitableFriends { get; set; }
}

/// A friend from an outside social network.
[ProtoContract]
public class FriendDto
{
    [ProtoMember(1)] public long FacebookUid { get; set; }
    [ProtoMember(2)] public string? FacebookName { get; set; }

    /// Set when the friend plays too.
    [ProtoMember(3)] public int? UserId { get; set; }

    [ProtoMember(4)] public string? Name { get; set; }
    [ProtoMember(5)] public DateTime AddedDate { get; set; }
    [ProtoMember(6)] public DateTime LastActiveDate { get; set; }
    [ProtoMember(7)] public bool HasDevice { get; set; }
    [ProtoMember(8)] public string? PictureUrlLarge { get; set; }
    [ProtoMember(9)] public int? Level { get; set; }
    [ProtoMember(10)] public EquippedVanityItems? EquippedVanityItems { get; set; }
    [ProtoMember(11)] public string? DisplayName { get; set; }
    [ProtoMember(12)] public PresenceDto? Presence { get; set; }
}

/// A contact who doesn't play yet.
[ProtoContract]
public class InvitableFriendDto
{
    [ProtoMember(1)] public string? InviteToken { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? PictureUrl { get; set; }

    [ProtoMember(4)] public List<IncentiveModel>? Incentives { get; set; }
}

/// Other players with whom the player has played.
[ProtoContract]
public class PallionListItemsResponse
{
    [ProtoMember(1)] public List<PallionListItem>? Items { get; set; }
}

[ProtoContract]
public class PallionListItem
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? DisplayName { get; set; }
    [ProtoMember(4)] public string? PictureUrlSmall { get; set; }
    [ProtoMember(5)] public string? PictureUrlMedium { get; set; }
    [ProtoMember(6)] public string? PictureUrlLarge { get; set; }
    [ProtoMember(7)] public DateTime LastPlayed { get; set; }
    [ProtoMember(8)] public DateTime LastPlayedTogether { get; set; }
    [ProtoMember(9)] public PlayerType PlayerType { get; set; }
    [ProtoMember(10)] public int Level { get; set; }
    [ProtoMember(11)] public EquippedVanityItems? EquippedVanityItems { get; set; }
    [ProtoMember(12)] public PresenceDto? Presence { get; set; }
}
