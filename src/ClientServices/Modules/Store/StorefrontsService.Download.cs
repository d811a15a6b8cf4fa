using System.Collections;
using Kinloft.Client.Services;
using Stage;

namespace Kinloft.Client.Purchasing;

// Downloads the catalogue, and retries until it has arrived. The server doesn't send it again if the device has the current version.
public partial class StorefrontsService
{
    const string NoVersion = "none", VersionKey = "CachedStoreVersion-v3";

    static readonly Backoff pause = new(1, 60);

    int failures;
    bool areListingsOverridden, hasLoggedError, areCountsNew;
    string? announcedVersion;

    public bool IsUpdatingStoreListings { get; private set; }

    public static string CurrentStoreVersion
    {
        get => KinloftPlayerPrefs.GetString(VersionKey, NoVersion)!;
        set => KinloftPlayerPrefs.SetString(VersionKey, value);
    }

    public void UpdateStoreListingsAsync() => runner.Run(UpdateStoreListings());

    IEnumerator UpdateStoreListings()
    {
        while (IsUpdatingStoreListings) yield return null;

        IsUpdatingStoreListings = true;
        try
        {
            while (!areListingsOverridden)
            {
                bool? isThere = null;
                NetworkService.QueueNetworkRequest(CommonServiceFactory.GetService<NetworkRequestFactory>().GetKinloftStore(CurrentStoreVersion, new()
                {
                    StoreFrontMappingOverrides = Named(storefrontMappingName),
                    TargetedScheduledStoreFronts = Named(scheduledStorefronts),
                }, response => Take(response, success => isThere = success)));
                yield return Wait.Until(() => isThere is not null);
                Announce();
                if (isThere == true) yield break;

                Output.Warn("Failed to download storefronts, will retry...");
                yield return Wait.Seconds(pause.After(failures++));
            }
        }
        finally
        {
            IsUpdatingStoreListings = false;
        }
    }

    static List<string>? Named(string? name) => string.IsNullOrEmpty(name) ? null : [name];

    void Announce()
    {
        if (announcedVersion == CurrentStoreVersion && !areCountsNew) return;
        (announcedVersion, areCountsNew) = (CurrentStoreVersion, false);
        OnStorefrontsChanged?.Invoke();
    }

    void Take(Response<StoreResponseDto> response, Action<bool> finish)
    {
        if (areListingsOverridden)
        {
            finish(true);
            return;
        }
        if (response is not { IsSuccess: true, Data: { Store: { } store } data })
        {
            LogOnce(response);
            CurrentStoreVersion = NoVersion;
            finish(false);
            return;
        }

        if (data.PurchaseCounts is { } counts) ApplyPurchaseCounts(counts);
        if (store.StoreFronts is null)
        {
            LoadCachedStore(finish);
            return;
        }
        UpdateStoreListings(store.StoreFronts);
        CurrentStoreVersion = store.Version ?? NoVersion;
        LocalStorage.SaveObjectAsync(CachedStorefrontsFilename, store, serializeInMainThread: true);
        finish(true);
    }

    void ApplyPurchaseCounts(PurchaseCountsDto counts)
    {
        var known = AllTimePurchaseCounts;
        purchaseState.StoreListingsPurchasedCounts = (counts.LimitedPurchaseCountsWithResetTime ?? [])
            .ToDictionary(entry => entry.Key, entry => entry.Value.Count);
        purchaseState.AllTimeExternalPurchaseCounts = new(counts.AllTimeExternalPurchaseCounts ?? []);
        areCountsNew |= AllTimePurchaseCounts.Count != known.Count || AllTimePurchaseCounts.Except(known).Any();
    }

    /// Loads the stored catalogue, whose version is current. If the file is missing, the next request asks for the whole catalogue.
    void LoadCachedStore(Action<bool> finish) => LocalStorage.GetObjectAsync<StoreDto>(CachedStorefrontsFilename, cached =>
    {
        bool isCurrent = cached?.StoreFronts is not null && cached.Version == CurrentStoreVersion;
        if (isCurrent) UpdateStoreListings(cached!.StoreFronts);
        else
        {
            Output.Warn($"Failed to load cached store data from [{CachedStorefrontsFilename}] - will request new data...");
            CurrentStoreVersion = NoVersion;
        }
        finish(isCurrent);
    });

    void LogOnce(Response<StoreResponseDto> response)
    {
        if (hasLoggedError) return;
        hasLoggedError = true;
        if (response.Error is not { } error)
            Output.Error($"{(response.Data is null ? "Error getting stores data - null data" : "Null Stores in response for stores data")}, will retry...");
        else if (error.IsNetworkError()) Output.Warn("Error getting stores data due to networking error, will retry");
        else Output.Error($"Error getting stores data, will retry: {error}");
    }
}
