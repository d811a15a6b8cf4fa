using ProtoBuf;

namespace Kinloft.Client.Purchasing;

/// How often the player has bought each store listing.
[ProtoContract]
public class PurchaseState
{
    [ProtoMember(1)] public Dictionary<string, int> StoreListingsPurchasedCounts { get; set; } = [];

    /// Purchases through the platform's store; the server's next answer brings them.
    public Dictionary<string, int> AllTimeExternalPurchaseCounts { get; set; } = [];
}
