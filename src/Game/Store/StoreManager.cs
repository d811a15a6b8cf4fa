using Kinloft.Client.Purchasing;
using Kinloft.Client.Services;
using Kinloft.Common;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Provides what is currently on sale in the store, opens the store's popups, and makes purchases.
public partial class StoreManager : Component
{
    /// Delay in seconds before listings are fetched after a scheduled change, so that the change has reached the server as well.
    internal const int FetchDelaySeconds = 2;

    StorefrontsService storefronts = null!;

    /// Unix time at which the next item ends or can be bought again.
    long nextChange = long.MaxValue;

    public override void OnCreate()
    {
        KinloftPurchasingService.InitializeAllPurchasing(Engine.Instance!);
        storefronts = CommonServiceFactory.GetService<StorefrontsService>();
        storefronts.UpdateVariables(null, null);
        storefronts.OnStorefrontsChanged += UpdateBadges;
        // An item that has expired may be replaced by a new one.
        this.Listen(UIEvent.RefreshStore, UpdateStoreListingsAsync);
        ListenForBadges();
        ListenForCurrencyButton();
    }

    public override void OnDestroy() => storefronts.OnStorefrontsChanged -= UpdateBadges;

    public override void OnUpdate()
    {
        if (Time.Now - FetchDelaySeconds < nextChange) return;
        // The next change is scheduled before the response arrives. A response without news doesn't call UpdateBadges, and every frame would send another
        // request.
        nextChange = GetNextChange(GetCompositeStore());
        UpdateStoreListingsAsync();
    }

    public async void UpdateStoreListingsAsync()
    {
        storefronts.UpdateStoreListingsAsync();
        await Wait.While(() => storefronts.IsUpdatingStoreListings);
        Log.LogChannel("Finished Fetch Store", Log.Channel.API);
    }

    // ---- storefronts ----

    public bool HasStoreFront(string? context) => string.IsNullOrEmpty(context) || storefronts.GetStorefrontMapping(context) is { StoreFront: not null };

    /// Null when the server has no such storefront.
    public StoreFrontData? GetStoreFront(string? context)
    {
        if (string.IsNullOrEmpty(context)) return null;
        if (storefronts.GetStorefrontMapping(context) is { StoreFront: not null } mapping)
        {
            var counts = storefronts.AllTimePurchaseCounts;
            var front = new StoreFrontData(context).Set(mapping, counts);
            front?.SetPurchaseCounts(counts);
            front?.UpdateDailyRewardData();
            return front;
        }
        // Until the first catalogue has arrived, a missing storefront is no error.
        if (storefronts.AllListings.Any()) Log.LogError($"StoreFrontDto for context {context} missing.", Log.Channel.Release);
        return null;
    }

    public CompositeStoreData GetCompositeStore(string? name = null)
    {
        var store = new CompositeStoreData(name ?? StoreValues.MainShop);
        SetCompositeStoreFromConfig(store);
        return store;
    }

    public void SetCompositeStoreFromConfig(CompositeStoreData store)
    {
        var order = StoreLayoutReader.Read(store.Name);
        var shelves = order.Where(static command => command.ContainsKey("context")).Select(command => GetStoreFront(command.GetString("context")));
        store.Set([.. shelves.OfType<StoreFrontData>()], order);
        store.Enabled = true;
    }

    /// Finds an item that is on sale. Fallback listings are left out until they replace a sold-out item.
    public StoreItemData? GetStoreItemData(string? id, string? store = null) => GetCompositeStore(store).Items.Find(item => item.Id == id);

    public bool ExistsInStore(string? store, string? id) =>
        !string.IsNullOrEmpty(store) && !string.IsNullOrEmpty(id) && GetCompositeStore(store).GetItemData(id) is { } item && StoreUtils.IsVisible(item);

    // ---- opening ----

    public void ShowStorePopup(string? store = null, Action<SceneObject?>? onOpen = null)
    {
        if (NUFManager.IsPremiumStoreDisabled) return;
        // The popup is given an empty store, since it fetches the storefronts itself whenever it opens.
        CanvasManager.Instance?.PushPopup<StorePopup>(new CompositeStoreData(store ?? StoreValues.MainShop), onOpen);
        EventManager.Invoke(NUFEvent.StoreOpened);
    }

    public void ShowOutOfCurrencyPopup(OOCStartUpData data)
    {
        var shop = GetCompositeStore(data.StoreFrontName ?? StoreValues.OOCShop);
        CanvasManager.Instance?.OpenPopup<OutOfCurrencyPopup>(new OOCStoreData(data.Transaction, shop));
    }
}
