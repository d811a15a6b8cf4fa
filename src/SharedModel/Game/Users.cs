using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;

namespace Verrow.Common.User;

/// The player's inventory, profile and entries in one response.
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
    /// The profiles may be in another order than the requested ids.
    [ProtoMember(1)] public List<ProfileDto>? Users { get; set; }
}

[ProtoContract]
public class GetProfileResponse
{
    [ProtoMember(1)] public ProfileDto? Profile { get; set; }
}

/// Changes the player's display name and title. The server ignores the rest of the profile.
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
