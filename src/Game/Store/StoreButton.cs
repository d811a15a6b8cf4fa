using Tollmere.Transactions;

namespace Hollyrest;

/// Something that the store sells. A tap buys it.
public class StoreButton : Layout
{
    const float ScrollPadding = 30;

    protected readonly LayoutPressHandler PressHandler = null!;
    readonly AutoScrollIntoView? autoScroll;

    bool wasViewed;

    /// When it stands in the popup for somebody who can't pay: what that popup is about.
    Transaction? oocTransaction;

    public StoreItemData? StoreItemData { get; private set; }

    /// Not below zero for things without a limit.
    public int PurchasesRemaining => StoreItemData is { } item ? item.PurchaseLimit - item.PurchaseCount : 0;
    public List<LineItem> Rewards => [.. StoreItemData?.Rewards ?? []];

    public override void OnCreate() => PressHandler.OnPressed = OnPressedHandler;

    public override void SetData(object? data)
    {
        base.SetData(data);
        StoreItemData = SafeSet.CheckType(data, out StoreItemData? item) ? item : null;
    }

    public override void OnLateUpdate()
    {
        bool isViewed = LayoutUtils.IsInFullView(this);
        if (isViewed && !wasViewed) OnStoreItemViewed();
        wasViewed = isViewed;
    }

    protected virtual void OnStoreItemViewed() => EventManager.Invoke(UIEvent.OnStoreItemViewed, StoreItemData);

    // ---- buying ----

    public virtual void OnPressedHandler()
    {
        if (Data is null) Log.LogError("Data is missing", Log.Channel.Release);
        else if (InputManager.TouchCount > 1) return;
        else if (NUFManager.IsNUFFlowActive || autoScroll?.ObjectIsFullyVerticallyVisible() != false) TransitionToPurchase();
        else autoScroll.ScrollIntoView(ScrollPadding);
    }

    protected virtual void TransitionToPurchase() => _ = MakePurchase();

    public async Task MakePurchase()
    {
        if (StoreItemData is not { } item || StoreUtils.IsTimeLocked(item) || StoreUtils.IsLimitLocked(item)) return;
        PressHandler.SetInteraction(false);
        EventManager.Invoke(UIEvent.OnStoreTransactionPending, false);
        EventManager.Invoke(NUFEvent.BundlePurchased);
        oocTransaction = Object.Above<OutOfCurrencyPopup>()?.Transaction;
        Transaction? transaction = null;
        try
        {
            if (Engine.Get<StoreManager>() is { } store) transaction = await store.BuyStoreItem(item, oocTransaction);
        }
        catch (Exception exception) { Log.LogException(exception); }
        PressHandler.SetInteraction(true);
        EventManager.Invoke(UIEvent.OnStoreTransactionFinished, transaction);
        EventManager.Invoke(GameEvent.OnStoreBadgeCountUpdated, true);
        if (transaction?.CurrentStatus == Transaction.Status.Success) EventManager.Invoke(StoreEvent.OnBundlePurchased, item);
        SetDirty();
    }
}
