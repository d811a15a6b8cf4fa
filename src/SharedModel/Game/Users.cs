using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;

namespace Verrow.Common.User;

/// Everything the game needs to know about its player, in one answer.
[ProtoContract]
public class SyncUserResponse
{
    [ProtoMember(1)] public VerrowInventoryResponseV2? VerrowInventory { get; set; }
    [ProtoMember(2)] public InventoryResponse? Inventory { get; set; }
    [ProtoMember(3)] public GetProfilesResponse? Profiles { get; set; }
    [ProtoMember(4)] public GetEntryIdsResponse? EntryIds { get; set; }
    [ProtoMember(5)] public VerrowInventoryResponse? Titles { get; set; }
    [ProtoMember(6)] public VerrowInventoryResponse? Nurtures { get; set; }
    [ProtoMember(7)] public VerrowInventoryResponse? SeedPacks { get; set; }
}

[ProtoContract]
public class GetProfilesRequest : Request
{
    [ProtoMember(1)] public List<int>? Ids { get; set; }
}

[ProtoContract]
public class GetProfilesResponse
{
    /// In any order, not that of the ids asked for.
    [ProtoMember(1)] public List<ProfileDto>? Users { get; set; }
}

[ProtoContract]
public class GetProfileResponse
{
    [ProtoMember(1)] public ProfileDto? Profile { get; set; }
}

/// A new name or a new title: the server takes both from the profile.
[ProtoContract]
public class UpdateProfileRequest : Request
{
    [ProtoMember(1)] public ProfileDto? Profile { get; set; }
}

[ProtoContract]
public class UpdateProfileResponse
{
    [ProtoMember(1)] public ProfileDto? Profile { get; set; }
}

[ProtoContract]
public class GetPurchaseHistoryResponse
{
    [ProtoMember(1)] public List<PurchaseTransactionDto>? PurchaseTansactions { get; set; }
}

[ProtoContract]
public class ReportUserRequest : Request
{
    [ProtoMember(1)] public int ReportUserId { get; set; }
    [ProtoMember(2)] public bool ReportPhoto { get; set; }
    [ProtoMember(3)] public bool ReportName { get; set; }
}

[ProtoContract]
public class ReportUserResponse;
