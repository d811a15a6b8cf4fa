using Kinloft.Common;
using Kinloft.Common.Modules.Clubs;
using ProtoBuf;

namespace Verrow.Common.Clubs;

[ProtoContract]
public class VerrowClubDto : ClubDto;

[ProtoContract]
public class VerrowClubRequestDto : ClubRequestDtoBase<VerrowClubDto>;

[ProtoContract]
public class VerrowCreateClubRequest : CreateClubRequest;

[ProtoContract]
public class VerrowUpdateClubRequest : UpdateClubRequest
{
    [ProtoMember(101)] public string? ClubId { get; set; }
}

[ProtoContract]
public class VerrowUpdateClubMembershipRequest : UpdateClubMembershipRequest
{
    [ProtoMember(101)] public string? ClubId { get; set; }
}

[ProtoContract]
public class VerrowClubJoinRequest : Request
{
    [ProtoMember(1)] public string? ClubId { get; set; }
}

[ProtoContract]
public class VerrowClubLeaveRequest : Request
{
    [ProtoMember(1)] public string? ClubId { get; set; }
}

[ProtoContract]
public class VerrowClubLeaveResponse
{
    [ProtoMember(1)] public string? ClubId { get; set; }
    [ProtoMember(2)] public bool Success { get; set; }
}

[ProtoContract]
public class VerrowClubSearchResponse
{
    [ProtoMember(1)] public List<VerrowClubDto>? Clubs { get; set; }
}

[ProtoContract]
public class VerrowClubRecommendationResponse
{
    [ProtoMember(1)] public List<VerrowClubDto>? Clubs { get; set; }
}

[ProtoContract]
public class VerrowClubInventoryResponse
{
    /// The items that each member can lend. Null where there are none.
    [ProtoMember(1)] public Dictionary<int, List<int>?>? Inventories { get; set; }
}
