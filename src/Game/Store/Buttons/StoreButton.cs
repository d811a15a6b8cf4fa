using Tollmere.Transactions;

namespace Hollyrest;

/// Base of the store's buttons: shows a listing, and buys it when tapped.
public class StoreButton : Layout
{
    const float ScrollPadding = 30;

    protected readonly StoreGroup? StoreGroup;
    protected readonly LayoutPressHandler PressHandler = null!;
    readonly StoreButtonAnimation? storeButtonAnimation;
    readonly StoreButtonBadge? storeButtonBadge;

    readonly NUFTarget? nufTarget;

    bool wasViewed;

    public StoreItemData? StoreItemData { get; private set; }

    public bool IsAnimating => storeButtonAnimation?.IsAnimating == true;

    /// Negative for listings without a purchase limit.
    public int PurchasesRemaining => StoreItemData is { } item ? item.PurchaseLimit - item.PurchaseCount : 0;
    public List<LineItem> Rewards => [.. StoreItemData?.Rewards ?? []];

    public override void OnCreate() => PressHandler.OnPressed = OnPressedHandler;

    public override void SetData(object? data)
    {
        base.SetData(data);
        StoreItemData = SafeSet.CheckType(data, out StoreItemData? item) ? ReplaceIfSoldOut(item) : null;
        if (StoreItemData is null) return;
        StoreGroup?.SetData(StoreItemData);
        storeButtonBadge?.SetData(StoreItemData);
        nufTarget?.SetTarget($"storeButton{StoreItemData.Name}");
        NamedTargetTag.Set(this, $"storeButton{StoreItemData.Id}");
        storeButtonAnimation?.Clear();
    }

    /// Replaces a sold-out listing with its fallback.
    static StoreItemData? ReplaceIfSoldOut(StoreItemData? item) =>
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

    /// Shows how long a claimed listing has to wait for its next purchase. When the time has come, allows the purchase and returns true.
    protected bool UpdateRefreshTimer(SceneObject group, Label label)
    {
        var waiting = StoreItemData is { IsClaimed: true, RefreshTime: not 0 } ? StoreItemData : null;
        group.SafeSetActive(waiting is not null);
        if (waiting is null) return false;
        if (Time.Now < waiting.RefreshTime)
        {
            label.Text = TextFormat.GetTimeRemaining(waiting.RefreshTime);
            return false;
        }
        waiting.PurchaseCount = 0;
        StoreUtils.UpdateRefreshTime(waiting);
        return true;
    }

    // ---- buying ----

    /// Buys the listing. A button that is partly hidden is scrolled into view instead, so that nobody buys anything unseen.
    public virtual void OnPressedHandler()
    {
        if (Data is null) Log.LogError("Data is missing", Log.Channel.Release);
        else if (InputManager.TouchCount > 1 || IsAnimating) return;
        else if (NUFManager.IsNUFFlowActive || Object.Above<ScrollView>() is not { } scroll || Rectangle.GetWorldRect().Height >= scroll.UncoveredView.Height
            || scroll.ObjectIsFullyVerticallyVisible(Rectangle))
            TransitionToPurchase();
        else scroll.ScrollRectIntoFullVerticalView(Rectangle, ScrollPadding);
    }

    protected virtual void TransitionToPurchase() => _ = MakePurchase();

    public async Task MakePurchase()
    {
        if (StoreItemData is not { } item) return;
        if (GetLockReason(item) is { } reason)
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
            var root = Object.Above<OutOfCurrencyPopup>()?.GetRootTransaction(item);
            if (Engine.Get<StoreManager>() is { } store) transaction = await store.BuyStoreItem(item, root, onBoughtLater: bought => ShowRewards(item, bought));
        }
        catch (Exception exception) { Log.LogException(exception); }
        if (this.Exists()) PressHandler.SetInteraction(true);
        EventManager.Invoke(UIEvent.OnStoreTransactionFinished, transaction);
        EventManager.Invoke(GameEvent.OnStoreBadgeCountUpdated, true);
        if (transaction?.CurrentStatus == Transaction.Status.Success) ShowRewards(item, transaction);
        else if (this.Exists()) SetDirty();
    }

    /// Whether the rewards are unpacked at once instead of after the purchase animation.
    protected virtual bool UnpacksImmediately => false;

    string? GetLockReason(StoreItemData item) =>
        IsAnimating ? "Store button still animating" : StoreUtils.IsTimeLocked(item) ? "time locked" : StoreUtils.IsLimitLocked(item) ? "limit locked" : null;

    void ShowRewards(StoreItemData item, Transaction transaction)
    {
        EventManager.Invoke(StoreEvent.OnBundlePurchased, item);
        var changes = GetCurrencyDeltas(transaction);
        if (Object.Above<OutOfCurrencyPopup>() is { } popup)
        {
            // The popup closes, so the rewards are animated on the effects layer instead of this button.
            EffectsLayerController.Controller?.PlayCurrencyAnimation(changes, new System.Numerics.Vector3(RectTransform.WorldArea.Center, 0));
            _ = RewardOpener.OpenBought(changes);
            popup.Finish();
        }
        else if (this.Exists() && IsActiveAndEnabled && storeButtonAnimation is not null && StoreItemData == item)
        {
            storeButtonAnimation.OnSuccessfulPurchase(changes, Complete);
            if (UnpacksImmediately) _ = RewardOpener.Open(changes);
        }
        else Deliver();

        void Complete()
        {
            // The list may have recycled this button during the animation.
            if (this.Exists() && Data is not null)
            {
                SetData(Data);
                // Without an immediate refresh, the sold-out listing would stay visible for a frame.
                Refresh();
            }
            Deliver();
        }

        void Deliver()
        {
            // Updates the currency button, in case the player left the store before the animation could. Another running purchase animation postpones this,
            // since its rewards must not be counted before they land.
            if (!IsOtherButtonAnimating()) EventManager.Invoke(GameEvent.SyncWithInventory);
            _ = RewardOpener.OpenBought(changes);
        }
    }

    /// Whether another button is still playing its purchase animation. The currency button is updated at the end of that.
    bool IsOtherButtonAnimating() => this.Exists() && Object.Above<StoreDynamicPanel>() is { } shelves
        && shelves.Object.AllBelow<StoreButton>().Any(other => other != this && other.IsAnimating);

    /// Sums up the rewards and costs of a transaction and of the root transactions that succeeded after it. Costs are negative.
    static List<LineItem> GetCurrencyDeltas(Transaction transaction)
    {
        var changes = new List<LineItem>();
        for (var one = transaction; one is { Success: true }; one = one.RootTransaction)
            changes.AddRange([.. one.Rewards, .. one.Costs.Select(static cost => cost with { c = -cost.c })]);
        return TransactionUtilities.Condense(changes);
    }
}
