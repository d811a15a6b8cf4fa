using System.Collections;
using System.Runtime.CompilerServices;
using Kinloft.Client.Services;
using Stage;

namespace Kinloft.Client.Purchasing;

/// The store's catalogue, and the player's purchase counts. The catalogue of the last run is available before there is a connection.
public partial class StorefrontsService
{
    const int MaxFallbacks = 10;

    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(StorefrontsService));
    static readonly TimeSpan updatePeriod = TimeSpan.FromMinutes(60);

    readonly Component runner;
    readonly Dictionary<string, List<StoreListingSkuDto>> listingsByStorefront = [];

    // Listings of earlier catalogues stay: purchases of them may still be under way.
    readonly Dictionary<string, StoreListingSkuDto> listingsByName = [];

    /// Weak references: each purchase may bring a new catalogue, and old listings shouldn't stay in memory.
    readonly ConditionalWeakTable<StoreListingSkuDto, string> storefrontNamesByListing = [];

    Dictionary<string, StoreFrontMappingDto> storefrontMappingsByName = [];
    PurchaseState purchaseState = new();
    string? storefrontMappingName, scheduledStorefronts;
    bool areVariablesReady;

    public StorefrontsService(Component routineRunner)
    {
        runner = routineRunner;
        LocalStorage.GetObjectAsync<StoreDto>(CachedStorefrontsFilename, cached =>
        {
            UpdateStoreListings(cached?.StoreFronts);
            runner.Run(Run());
        });
    }

    /// Raised when the catalogue or the purchase counts have changed.
    public event Action? OnStorefrontsChanged;

    public static string CachedStorefrontsFilename => Path.Combine(IOUtility.PersistentDataPath, "CachedStorefronts-v3.dat");
    public static string PurchaseStateFilename => Path.Combine(IOUtility.PersistentDataPath, "PStates-v1.dat");

    public IEnumerable<StoreListingSkuDto> AllListings => listingsByName.Values;
    public IReadOnlyDictionary<string, int> AllPurchaseCounts => purchaseState.StoreListingsPurchasedCounts;

    /// Number of purchases of each listing. If a listing has a limit, only purchases that count towards it.
    public IReadOnlyDictionary<string, int> AllTimePurchaseCounts
    {
        get
        {
            foreach (var (name, count) in purchaseState.StoreListingsPurchasedCounts) purchaseState.AllTimeExternalPurchaseCounts[name] = count;
            return purchaseState.AllTimeExternalPurchaseCounts;
        }
    }

    public StoreListingSkuDto? GetListing(string name) => listingsByName.GetValueOrDefault(name);
    public string GetStorefrontName(StoreListingSkuDto? listing) =>
        listing is not null && storefrontNamesByListing.TryGetValue(listing, out string? name) ? name : "";
    public StoreFrontMappingDto? GetStorefrontMapping(string storefront) => storefrontMappingsByName.GetValueOrDefault(storefront);
    public int GetNumPurchased(string name) => purchaseState.GetNumPurchased(name);

    /// Sets which catalogue to request. Downloads begin after the first call.
    public void UpdateVariables(string? storefrontMappingName, string? scheduledStorefronts)
    {
        (this.storefrontMappingName, this.scheduledStorefronts) = (storefrontMappingName, scheduledStorefronts);
        if (areVariablesReady) UpdateStoreListingsAsync();
        areVariablesReady = true;
    }

    /// Listings that the player can buy in a storefront. A listing whose purchase limit is reached is replaced by its fallback or left out.
    public IReadOnlyList<StoreListingSkuDto> GetSkusForStorefront(string storefront)
    {
        if (!listingsByStorefront.TryGetValue(storefront, out var listings)) return [];
        for (int depth = 0; listings.Exists(IsSoldOut); depth++)
        {
            if (depth == MaxFallbacks)
            {
                logger.Warn("Storefront {0} has fallback depths exceeding limit of {1} - giving up and settling for this depth", storefront, MaxFallbacks);
                break;
            }
            var onSale = listings.Select(listing => IsSoldOut(listing) ? listing.FallbackListing : listing);
            listings = listingsByStorefront[storefront] = [.. onSale.OfType<StoreListingSkuDto>()];
        }
        return listings;
    }

    bool IsSoldOut(StoreListingSkuDto listing) => listing.PurchaseLimitPerCustomer is { } limit && GetNumPurchased(listing.Name!) >= limit;

    /// Debugging: replaces the listings of a storefront, and stops further downloads.
    public void OverrideListingsForStorefront(string storefront, List<StoreListingSkuDto> listings)
    {
        CurrentStoreVersion = Guid.NewGuid().ToString("N");
        areListingsOverridden = true;
        listingsByStorefront[storefront] = listings;
        OnStorefrontsChanged?.Invoke();
    }

    public IEnumerator PurgePurchaseCounts()
    {
        purchaseState.StoreListingsPurchasedCounts.Clear();
        bool isSaved = false;
        SavePurchaseState(() => isSaved = true);
        yield return Wait.Until(() => isSaved);
    }

    IEnumerator Run()
    {
        bool isRead = false;
        LocalStorage.GetObjectAsync<PurchaseState>(PurchaseStateFilename, stored => (purchaseState, isRead) = (stored ?? purchaseState, true));
        yield return Wait.Until(() => isRead);
        DomainEvents.RegisterDomainEventHandler<PurchaseCreditedEvent>(CountPurchase);
        yield return Wait.Until(() => areVariablesReady);
        while (true)
        {
            UpdateStoreListingsAsync();
            var next = Loop.UtcNow + updatePeriod;
            yield return Wait.Until(() => Loop.UtcNow >= next);
        }
    }

    void CountPurchase(PurchaseCreditedEvent purchase)
    {
        purchaseState.IncrementListingPurchased(purchase.ListingPurchased?.Name);
        SavePurchaseState();
        OnStorefrontsChanged?.Invoke();
        UpdateStoreListingsAsync();
    }

    void SavePurchaseState(Action? onSaved = null) =>
        LocalStorage.SaveObjectAsync(PurchaseStateFilename, purchaseState, onSaved, serializeInMainThread: true);

    void UpdateStoreListings(Dictionary<string, StoreFrontMappingDto>? storefronts)
    {
        if (storefronts is null) return;
        storefrontMappingsByName = storefronts;
        listingsByStorefront.Clear();
        foreach (var (key, mapping) in storefronts)
        {
            if (mapping.StoreFront?.Listings is not { } offers) continue;
            listingsByStorefront[key] = [.. offers.Select(offer => offer.StoreListing).OfType<StoreListingSkuDto>()];
            foreach (var offer in offers)
                if (offer is { Name: { } name, StoreListing: { } listing })
                {
                    listingsByName[name] = listing;
                    storefrontNamesByListing.AddOrUpdate(listing, mapping.StoreFront.Name ?? "");
                }
        }
    }
}
