using ProtoBuf;

namespace Kinloft.Client.Purchasing;

/// How often the player has bought each store listing.
[ProtoContract]
public class PurchaseState
{
    /// What counts towards the listings' limits.
    [ProtoMember(1)] public Dictionary<string, int> StoreListingsPurchasedCounts { get; set; } = [];

    /// The server's next answer brings them.
    public Dictionary<string, int> AllTimeExternalPurchaseCounts { get; set; } = [];

    public void IncrementListingPurchased(string? name)
    {
        if (name is null) return;
        StoreListingsPurchasedCounts[name] = GetNumPurchased(name) + 1;
        AllTimeExternalPurchaseCounts[name] = AllTimeExternalPurchaseCounts.GetValueOrDefault(name) + 1;
    }

    public int GetNumPurchased(string name) => StoreListingsPurchasedCounts.GetValueOrDefault(name);
}
