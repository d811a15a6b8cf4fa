using ProtoBuf;

namespace Kinloft.Common.Actions;

/// A purchase with in-game currency that the client has made without asking the server. Contains the signed properties of the listing, so that the server can
/// verify them afterwards.
[ProtoContract]
public class InternalPurchaseAction : ClientAction
{
    [SignedData(typeof(StoreListingSkuDto), nameof(StoreListingSkuDto.Name))]
    [ProtoMember(101)] public string? StoreListingName { get; set; }

    [SignedData(typeof(StoreListingSkuDto), nameof(StoreListingSkuDto.IapSku))]
    [ProtoMember(102)] public string? IapSku { get; set; }

    [SignedData(typeof(StoreListingSkuDto), nameof(StoreListingSkuDto.PurchaseLimitPerCustomer))]
    [ProtoMember(103)] public int? PurchaseLimitPerCustomer { get; set; }

    [SignedData(typeof(StoreListingSkuDto), nameof(StoreListingSkuDto.PurchaseLimitReset))]
    [ProtoMember(104)] public TimeSpan? PurchaseLimitReset { get; set; }

    [SignedData(typeof(StoreListingSkuDto), nameof(StoreListingSkuDto.PurchaseLimitResetFixed))]
    [ProtoMember(105)] public bool PurchaseLimitResetFixed { get; set; }

    [SignedData(typeof(StoreListingSkuDto), nameof(StoreListingSkuDto.Debit))]
    [ProtoMember(150)] public InventoryAdjustmentDto? Debits { get; set; }

    [SignedData(typeof(StoreListingSkuDto), nameof(StoreListingSkuDto.Credit))]
    [ProtoMember(151)] public InventoryAdjustmentDto? Credits { get; set; }

    [SignedData(typeof(StoreListingSkuDto), nameof(StoreListingSkuDto.ExtraCredit))]
    [ProtoMember(152)] public Dictionary<string, InventoryAdjustmentDto>? ExtraCredits { get; set; }

    [SignedFrom(typeof(StoreListingSkuDto))]
    [ProtoMember(153)] public string? Signature { get; set; }

    public static InternalPurchaseAction FromStoreListing(StoreListingSkuDto listing) => new InternalPurchaseAction().PopulateFromStoreListing(listing);

    public InternalPurchaseAction PopulateFromStoreListing(StoreListingSkuDto listing)
    {
        StoreListingName = listing.Name;
        IapSku = listing.IapSku;
        PurchaseLimitPerCustomer = listing.PurchaseLimitPerCustomer;
        PurchaseLimitReset = listing.PurchaseLimitReset;
        PurchaseLimitResetFixed = listing.PurchaseLimitResetFixed;
        Debits = listing.Debit;
        Credits = listing.Credit;
        ExtraCredits = listing.ExtraCredit;
        Signature = listing.Signature;
        return this;
    }

    /// Restores the listing from the copied properties, without its signature.
    public StoreListingSkuDto ToStoreListing() => new()
    {
        Name = StoreListingName,
        IapSku = IapSku,
        PurchaseLimitPerCustomer = PurchaseLimitPerCustomer,
        PurchaseLimitReset = PurchaseLimitReset,
        PurchaseLimitResetFixed = PurchaseLimitResetFixed,
        Debit = Debits,
        Credit = Credits,
        ExtraCredit = ExtraCredits,
    };
}
