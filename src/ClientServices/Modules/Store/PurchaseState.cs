using ProtoBuf;

namespace Kinloft.Client.Purchasing;

/// How often the player has bought each store listing.
[ProtoContract]
public class PurchaseState
{
    /// Number of purchases that count towards the limit of each listing.
    [ProtoMember(1)] public Dictionary<string, int> StoreListingsPurchasedCounts { get; set; } = [];

    /// Not stored, because the server's next response contains them.
    public Dictionary<string, int> AllTimeExternalPurchaseCounts { get; set; } = [];

    public void IncrementListingPurchased(string? name)
    {
        if (name is null) return;
        StoreListingsPurchasedCounts[name] = GetNumPurchased(name) + 1;
        AllTimeExternalPurchaseCounts[name] = AllTimeExternalPurchaseCounts.GetValueOrDefault(name) + 1;
    }

    public int GetNumPurchased(string name) => StoreListingsPurchasedCounts.GetValueOrDefault(name);
}
