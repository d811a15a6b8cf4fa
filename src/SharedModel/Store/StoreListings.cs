using Kinloft.Common.Prerequisites;
using ProtoBuf;

namespace Kinloft.Common;

/// A record that the server signs; attributes on its properties say what the signature covers.
public class SignedDto;

/// An offer in the store, with its price and contents.
[ProtoContract]
public class StoreListingSkuDto : SignedDto
{
    [SignatureInclude]
    [ProtoMember(1)] public string? Name { get; set; }

    /// The platform store's product; listings paid with commodities have none.
    [SignatureInclude(SignDefaultValue = true, AllowMissingSignature = true)]
    [ProtoMember(2)] public string? IapSku { get; set; }

    /// Price, in positive amounts.
    [SignatureInclude]
    [ProtoMember(3)] public InventoryAdjustmentDto? Debit { get; set; }

    /// Goods that the buyer receives.
    [SignatureInclude]
    [ProtoMember(4)] public InventoryAdjustmentDto? Credit { get; set; }

    [SignatureInclude(SignDefaultValue = true, AllowMissingSignature = true)]
    [ProtoMember(5)] public int? PurchaseLimitPerCustomer { get; set; }

    [ProtoMember(6)] public StoreListingSkuDto? OriginalListing { get; set; }
    [ProtoMember(7)] public StoreListingSkuDto? FallbackListing { get; set; }
    [ProtoMember(8)] public Dictionary<string, string>? DisplayDetails { get; set; }
    [ProtoMember(9)] public StoreListingSkuDto? SecondaryListing { get; set; }

    [SignatureInclude]
    [ProtoMember(10)] public Dictionary<string, InventoryAdjustmentDto>? ExtraCredit { get; set; } = [];

    [Signature]
    [ProtoMember(11)] public string? Signature { get; set; }

    /// Time after which the purchase limit starts anew.
    [SignatureInclude(SignDefaultValue = true, AllowMissingSignature = true)]
    [ProtoMember(12)] public TimeSpan? PurchaseLimitReset { get; set; }

    [ProtoMember(13)] public bool IsOriginalReplacement { get; set; }

    [SignatureInclude(SignDefaultValue = true, AllowMissingSignature = true)]
    [ProtoMember(14)] public bool PurchaseLimitResetFixed { get; set; }

    [ProtoMember(15)] public StoreListingSkuTriggerDto? Trigger { get; set; }

    public bool HasPerCustomerPurchaseLimit => PurchaseLimitPerCustomer is not null;

    /// Paid through the platform's store.
    public bool IsExternal => IapSku is not null;
}

/// The conditions under which a listing is offered.
[ProtoContract]
public class StoreListingSkuTriggerDto
{
    [ProtoMember(1)] public List<Prerequisite>? Prerequisites { get; set; }
    [ProtoMember(2)] public bool HasExpiration { get; set; }
}

/// How often the player bought a listing, and until when it is offered.
[ProtoContract]
public class StoreListingStateDto
{
    [ProtoMember(1)] public DateTime? Expiration { get; set; }
    [ProtoMember(2)] public int AllTimeExternalPurchaseCount { get; set; }
    [ProtoMember(3)] public PurchaseCountDto? LimitedPurchaseCount { get; set; }
}

/// Purchases that count towards a limit.
[ProtoContract]
public class PurchaseCountDto
{
    [ProtoMember(1)] public int Count { get; set; }
    [ProtoMember(2)] public DateTime? ResetTime { get; set; }
}
