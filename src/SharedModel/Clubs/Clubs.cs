using Kinloft.Common.Enums;
using ProtoBuf;

namespace Kinloft.Common.Modules.Clubs;

[ProtoContract]
public class ClubDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public ClubTypes Type { get; set; }
    [ProtoMember(4)] public int TimeZoneDiffInMins { get; set; }
    [ProtoMember(5)] public string? Image { get; set; }
    [ProtoMember(6)] public List<ClubMemberDto>? Members { get; set; }
    [ProtoMember(7)] public int ClubPoints { get; set; }
    [ProtoMember(8)] public int Level { get; set; }
    [ProtoMember(9)] public int AverageMemberLevel { get; set; }
    [ProtoMember(10)] public ClubInventoryDto? Inventory { get; set; } = new();
    [ProtoMember(11)] public DateTime CreatedOn { get; set; }
    [ProtoMember(12)] public int MembersCapacity { get; set; }
    [ProtoMember(13)] public string? Locale { get; set; }
    [ProtoMember(14)] public string? Description { get; set; }
}

/// The images that a club owns.
[ProtoContract]
public class ClubInventoryDto
{
    [ProtoMember(1)] public List<string> Images { get; set; } = [];
}

[ProtoContract]
public class ClubMemberDto
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public ClubMembershipRoles Role { get; set; }
    [ProtoMember(3)] public DateTime Joined { get; set; }
    [ProtoMember(4)] public int ClubPoints { get; set; }
    [ProtoMember(5)] public Dictionary<string, string>? ExtraProperties { get; set; }
}

/// Short profile of a club, with the player's role in it.
[ProtoContract]
public class ClubProfileDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public ClubTypes Type { get; set; }
    [ProtoMember(4)] public string? Image { get; set; }

    [ProtoMember(5)] public ClubMembershipRoles Role { get; set; }
}

/// A request to join a club, or an invitation to one.
[ProtoContract]
public class ClubRequestDtoBase<T>
{
    [ProtoMember(1)] public T? Club { get; set; }
    [ProtoMember(2)] public int Sender { get; set; }
    [ProtoMember(3)] public ClubRequestStatuses Status { get; set; }
    [ProtoMember(4)] public DateTime Date { get; set; }
    [ProtoMember(5)] public int? Receiver { get; set; }
}

[ProtoContract]
public class CreateClubRequest : Request
{
    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2)] public ClubTypes Type { get; set; }
    [ProtoMember(3)] public string? Image { get; set; }
    [ProtoMember(4)] public bool IsPremiumImage { get; set; }
    [ProtoMember(5)] public string? Description { get; set; }
    [ProtoMember(6)] public int? TimeZoneDiffInMins { get; set; }
    [ProtoMember(7)] public string? Locale { get; set; }
}

[ProtoContract]
public class SearchClubsRequest : Request
{
    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2)] public ClubTypes? Type { get; set; }
    [ProtoMember(3)] public string? Token { get; set; }
}

[ProtoContract]
public class UpdateClubRequest : Request
{
    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2)] public ClubTypes Type { get; set; }
    [ProtoMember(3)] public string? Image { get; set; }
    [ProtoMember(4)] public bool IsPremiumImage { get; set; }
    [ProtoMember(5)] public string? Description { get; set; }
}

[ProtoContract]
public class UpdateClubMembershipRequest : Request
{
    [ProtoMember(1)] public ClubMembershipUpdates Action { get; set; }
    [ProtoMember(2)] public List<int>? UserIds { get; set; }
    [ProtoMember(3)] public int? NewLeaderId { get; set; }
    [ProtoMember(4)] public ClubMembershipRoles? PromotionRole { get; set; }
    [ProtoMember(5)] public ClubMembershipRoles? DemotionRole { get; set; }
}
