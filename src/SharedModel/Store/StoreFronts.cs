using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class StoreResponseDto
{
    [ProtoMember(1)] public StoreDto? Store { get; set; }
    [ProtoMember(2)] public PurchaseCountsDto? PurchaseCounts { get; set; }

    /// By listing name.
    [ProtoMember(3)] public Dictionary<string, StoreListingStateDto>? ListingState { get; set; }
}

[ProtoContract]
public class StoreDto
{
    [ProtoMember(1)] public Dictionary<string, StoreFrontMappingDto>? StoreFronts { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

/// A storefront and the time during which it is open.
[ProtoContract]
public class StoreFrontMappingDto
{
    [ProtoMember(1)] public StoreFrontDto? StoreFront { get; set; }
    [ProtoMember(2)] public DateTime? StartDate { get; set; }
    [ProtoMember(3)] public DateTime? EndDate { get; set; }
}

[ProtoContract]
public class StoreFrontDto
{
    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2)] public List<StoreFrontStoreListingDto>? Listings { get; set; }
    [ProtoMember(3)] public Dictionary<string, string>? DisplayDetails { get; set; }
}

/// A listing's place in a storefront.
[ProtoContract]
public class StoreFrontStoreListingDto
{
    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2)] public StoreListingSkuDto? StoreListing { get; set; }
}

/// Numbers of purchases by the player, by listing name.
[ProtoContract]
public class PurchaseCountsDto
{
    [ProtoMember(1)] public Dictionary<string, int>? UserStoreListingPurchaseCounts { get; set; }
    [ProtoMember(2)] public Dictionary<string, int>? AllTimeExternalPurchaseCounts { get; set; }
    [ProtoMember(3)] public Dictionary<string, PurchaseCountDto>? LimitedPurchaseCountsWithResetTime { get; set; }
}

/// Travels as query parameters, not as a body.
public class StoreListRequest
{
    public List<string>? StoreFrontMappingOverrides { get; set; }
    public List<string>? TargetedScheduledStoreFronts { get; set; }
}

[ProtoContract]
public class StorefrontVariablesRequest : Request
{
    [ProtoMember(1)] public Dictionary<string, string>? StorefrontVariableValues { get; set; }
}
