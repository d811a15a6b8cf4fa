using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// What a tap on an item does, and why it may not.
public partial class ItemButton
{
    enum LockReason { None, Level, Climate, Size }

    /// Room that is left below it when it scrolls into sight.
    const float ScrollPadding = 10;

    static int UserLevel => Math.Max(1, GlobalData.Level);

    /// Among the things of a garden that was sent in.
    static bool IsOnProfile => CanvasManager.Instance is { } canvas && (canvas.IsTopScreen<EntryDetailsPanel>() || canvas.IsTopScreen<ProfileScreen>());

    public bool IsLevelLocked => itemData is { } item && !item.IsOwned() && UserLevel < item.RequiredLevel && !GameDebugHelper.IgnoreLevel;

    /// What stands in somebody else's garden needn't fit into the player's, which may be open below it.
    public bool IsSizeLocked =>
        DesignManager.IsInsideChallenge && itemData is not null && Design?.SelectedSpawner is { } spawner
            && !SpawnerUtilities.CheckSpawnerSizeLimit(spawner, itemData) && !GameDebugHelper.IgnoreSize;

    /// <inheritdoc cref="IsSizeLocked"/>
    public bool IsOutOfClimate =>
        DesignManager.IsInsideChallenge && itemData is { } item && item.IsOutOfClimate() && !ClimateUtils.DisableClimateFilter;

    public bool IsLocked => Lock != LockReason.None;
    public bool IsExpired => itemData?.IsExpired() == true;

    /// Of several, the one that the player can do something about.
    LockReason Lock => IsLevelLocked ? LockReason.Level : IsOutOfClimate ? LockReason.Climate : IsSizeLocked ? LockReason.Size : LockReason.None;

    // ---- placing ----

    public void OnPressed()
    {
        EventManager.Invoke(InputEvent.OnButtonPressed, this);
        // Who means the price is too early, and doesn't want the item gone.
        if (itemData is not { } item || purchaseButton.IsOpening) return;
        Inventory?.ViewItem(item.Id);
        if (IsLocked)
        {
            OnLockedItemPressed();
            return;
        }
        if (DesignManager.IsInsideChallenge)
        {
            Select(item);
            EventManager.Invoke(DesignEvent.OnItemPressed, item);
            purchaseButton.AnimateOpen();
        }
        else if (IsOnProfile) OnItemInfoButtonPressed();
        newItemBadge.ActiveSelf = false;
    }

    void Select(ItemData item)
    {
        if (Engine.Get<DesignManager>() is not { } manager || Design?.SelectedSpawner is not { } spawner) return;
        if (freeUseButtonData is { } lent) manager.SelectFreeUseItem(spawner, lent, logUndo: true);
        else manager.SelectItem(spawner, item, logUndo: true);
    }

    void OnLockedItemPressed()
    {
        if (IsOutOfClimate) EventManager.Invoke(DesignEvent.OnLockedItemPressed, StringConstants.Items.OutOfClimateWarning);
        else if (IsSizeLocked) EventManager.Invoke(DesignEvent.OnLockedItemPressed, StringConstants.Items.TooLargeWarning);
        else if (IsLevelLocked) UserLevelManager.ShowProgressionPopup(itemData!.RequiredLevel);
    }

    /// A lesson that has lifted the item wants something else.
    public void OnItemInfoButtonPressed()
    {
        if (TargetUtils.TutorialHighlight?.Blocked == true) return;
        if (IsLocked) OnLockedItemPressed();
        else CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(itemData);
    }

    // ---- buying ----

    public void OnPurchaseButtonPressed()
    {
        if (IsLocked || itemData is not { } item) return;
        autoScroll.ScrollIntoView(ScrollPadding);
        EventManager.Invoke(NUFEvent.ItemPurchased);
        TryPurchase(item);
    }

    async void TryPurchase(ItemData item)
    {
        purchaseButton.Close();
        try
        {
            if (Engine.Get<StoreManager>() is { } store) await store.BuyItem(item);
            EventManager.Invoke(AudioEvent.OnLevelUpItemIncrement);
        }
        catch (Exception exception) { Log.LogException(exception, "invalid Transaction "); }
        if (this.Exists()) SetDirty();
    }

    /// Whoever shows the item that was bought celebrates it.
    void OnGameItemPurchased(object? answer)
    {
        if (answer is null) return;
        if (answer is InventoryTransactionResponse response) purchasedItemID = GetPurchasedItem(response);
        SetDirty();
    }

    /// The last one, or -1.
    internal static int GetPurchasedItem(InventoryTransactionResponse response) => (response.Adjustments?.Adjustments ?? [])
        .Select(static change => new LineItem(change.CommodityKey ?? "", change.Quantity))
        .LastOrDefault(static change => change is { t: Table.Item, c: > 0 }, new(0, -1, 0)).id;

    /// The item still stands there, unpaid.
    void OnOutOfCurrencyPopupClosed()
    {
        if (itemData is not null && itemData == Design?.SelectedItem) SetSelected(animated: true);
    }

    /// What comes while one looks at it is no news.
    void OnInventoryChanged(object? inventory)
    {
        if (itemData is { } item && !IsOutOfSight) (inventory as InventoryData)?.ViewItem(item.Id);
    }
}
