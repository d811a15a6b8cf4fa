using Tollmere.Transactions;

namespace Hollyrest;

/// Something that the store sells. A tap buys it.
public class StoreButton : Layout
{
    const float ScrollPadding = 30;

    protected readonly StoreGroup? StoreGroup;
    protected readonly LayoutPressHandler PressHandler = null!;
    readonly StoreButtonAnimation? storeButtonAnimation;
    readonly StoreButtonBadge? storeButtonBadge;

    /// A lesson can point at a thing by its name.
    readonly NUFTarget? nufTarget;

    bool wasViewed;

    public StoreItemData? StoreItemData { get; private set; }

    public bool IsAnimating => storeButtonAnimation?.IsAnimating == true;

    /// Not 0 for things without a limit.
    public int PurchasesRemaining => StoreItemData is { } item ? item.PurchaseLimit - item.PurchaseCount : 0;
    public List<LineItem> Rewards => [.. StoreItemData?.Rewards ?? []];

    public override void OnCreate() => PressHandler.OnPressed = OnPressedHandler;

    public override void SetData(object? data)
    {
        base.SetData(data);
        StoreItemData = SafeSet.CheckType(data, out StoreItemData? item) ? InStock(item) : null;
        if (StoreItemData is null) return;
        StoreGroup?.SetData(StoreItemData);
        storeButtonBadge?.SetData(StoreItemData);
        nufTarget?.SetTarget($"storeButton{StoreItemData.Name}");
        NamedTargetTag.Set(this, $"storeButton{StoreItemData.Id}");
        storeButtonAnimation?.Clear();
    }

    /// What is sold out gives way to what takes its place.
    static StoreItemData? InStock(StoreItemData? item) =>
        item is { IsClaimed: true, FallbackListing: { } next } ? new StoreItemData().Set(next, item.StoreFrontData) : item;

    public override void Refresh()
    {
        base.Refresh();
        StoreGroup?.Refresh();
        storeButtonBadge?.Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        StoreGroup?.Clear();
        nufTarget?.SetTarget("");
        NamedTargetTag.Set(this, "");
        wasViewed = false;
    }

    public override void OnLateUpdate()
    {
        bool isViewed = LayoutUtils.IsInFullView(this);
        if (isViewed && !wasViewed) OnStoreItemViewed();
        wasViewed = isViewed;
    }

    protected virtual void OnStoreItemViewed() => EventManager.Invoke(UIEvent.OnStoreItemViewed, StoreItemData);

    // ---- buying ----

    /// One that is cut off comes into sight first.
    public virtual void OnPressedHandler()
    {
        if (Data is null) Log.LogError("Data is missing", Log.Channel.Release);
        else if (InputManager.TouchCount > 1 || IsAnimating) return;
        else if (NUFManager.IsNUFFlowActive || Object.Above<ScrollView>() is not { } scroll || Rectangle.GetWorldRect().Height >= scroll.FreeView.Height
            || scroll.ObjectIsFullyVerticallyVisible(Rectangle))
            TransitionToPurchase();
        else scroll.ScrollRectIntoFullVerticalView(Rectangle, ScrollPadding);
    }

    protected virtual void TransitionToPurchase() => _ = MakePurchase();

    public async Task MakePurchase()
    {
        if (StoreItemData is not { } item) return;
        if (WhyNot(item) is { } reason)
        {
            Log.LogChannel(reason, Log.Channel.Debug);
            return;
        }
        PressHandler.SetInteraction(false);
        EventManager.Invoke(UIEvent.OnStoreTransactionPending, false);
        EventManager.Invoke(NUFEvent.BundlePurchased);
        EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed);
        Transaction? transaction = null;
        try
        {
            var root = Object.Above<OutOfCurrencyPopup>()?.GetRootFor(item);
            if (Engine.Get<StoreManager>() is { } store) transaction = await store.BuyStoreItem(item, root, onBoughtLater: bought => Celebrate(item, bought));
        }
        catch (Exception exception) { Log.LogException(exception); }
        if (this.Exists()) PressHandler.SetInteraction(true);
        EventManager.Invoke(UIEvent.OnStoreTransactionFinished, transaction);
        EventManager.Invoke(GameEvent.OnStoreBadgeCountUpdated, true);
        if (transaction?.CurrentStatus == Transaction.Status.Success) Celebrate(item, transaction);
        else if (this.Exists()) SetDirty();
    }

    /// What was in it is shown while the check mark still stands.
    protected virtual bool OpensAtOnce => false;

    string? WhyNot(StoreItemData item) =>
        IsAnimating ? "Store button still animating" : StoreUtils.IsTimeLocked(item) ? "time locked" : StoreUtils.IsLimitLocked(item) ? "limit locked" : null;

    void Celebrate(StoreItemData item, Transaction transaction)
    {
        EventManager.Invoke(StoreEvent.OnBundlePurchased, item);
        var changes = GetCurrencyDeltas(transaction);
        if (Object.Above<OutOfCurrencyPopup>() is { } popup)
        {
            // The popup leaves, and what was bought flies on.
            EffectsLayerController.Controller?.PlayCurrencyAnimation(changes, new System.Numerics.Vector3(RectTransform.WorldArea.Center, 0));
            _ = Unpacking.OpenBought(changes);
            popup.Finish();
        }
        else if (this.Exists() && IsActiveAndEnabled && storeButtonAnimation is not null && StoreItemData == item)
        {
            storeButtonAnimation.OnSuccessfulPurchase(changes, Complete);
            if (OpensAtOnce) _ = Unpacking.Open(changes);
        }
        else Deliver();

        void Complete()
        {
            // The list may show something else here by now.
            if (this.Exists() && Data is not null)
            {
                SetData(Data);
                // Half of what was sold out would be seen for a frame.
                Refresh();
            }
            Deliver();
        }

        void Deliver()
        {
            // Whoever has left meanwhile saw nothing fly into the purse. What was bought beside it counts as it lands, not before.
            if (!IsAnotherBought()) EventManager.Invoke(GameEvent.SyncWithInventory);
            _ = Unpacking.OpenBought(changes);
        }
    }

    /// Its check mark still stands, and it tells the purse when that goes.
    bool IsAnotherBought() => this.Exists() && Object.Above<StoreDynamicPanel>() is { } shelves
        && shelves.Object.AllBelow<StoreButton>().Any(other => other != this && other.IsAnimating);

    /// What a purchase has changed, with all that followed from it.
    static List<LineItem> GetCurrencyDeltas(Transaction transaction)
    {
        var changes = new List<LineItem>();
        for (var one = transaction; one is { Success: true }; one = one.RootTransaction)
            changes.AddRange([.. one.Rewards, .. one.Costs.Select(static cost => cost with { c = -cost.c })]);
        return TransactionUtilities.Condense(changes);
    }
}
