using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Input handling of an item button: placing and buying the item, and the reasons for which it may be locked.
public partial class ItemButton
{
    enum LockReason { None, Level, Climate, Size }

    /// Room that is left below it when it scrolls into sight.
    const float ScrollPadding = 10;

    static int UserLevel => Math.Max(1, GlobalData.Level);

    /// Whether the button belongs to the item list of a submitted garden.
    static bool IsOnProfile => CanvasManager.Instance is { } canvas && (canvas.IsTopScreen<EntryDetailsPanel>() || canvas.IsTopScreen<ProfileScreen>());

    public bool IsLevelLocked => itemData is { } item && !item.IsOwned() && UserLevel < item.RequiredLevel && !GameDebugHelper.IgnoreLevel;

    /// Whether the item is too large for the selected slot. Other screens above the open design may list somebody else's items, which needn't fit.
    public bool IsSizeLocked =>
        DesignManager.IsInsideChallenge && itemData is not null && Design?.SelectedSpawner is { } spawner
            && !SpawnerUtilities.CheckSpawnerSizeLimit(spawner, itemData) && !GameDebugHelper.IgnoreSize;

    /// Whether the item doesn't suit the climate of the open design. As for <see cref="IsSizeLocked"/>, other screens are exempt.
    public bool IsOutOfClimate =>
        DesignManager.IsInsideChallenge && itemData is { } item && item.IsOutOfClimate() && !ClimateUtils.DisableClimateFilter;

    public bool IsLocked => Lock != LockReason.None;
    public bool IsExpired => itemData?.IsExpired() == true;

    /// Reason why the item is locked. The level comes first, since the player can do something about it.
    LockReason Lock => IsLevelLocked ? LockReason.Level : IsOutOfClimate ? LockReason.Climate : IsSizeLocked ? LockReason.Size : LockReason.None;

    // ---- placing ----

    public void OnPressed()
    {
        EventManager.Invoke(InputEvent.OnButtonPressed, this);
        // Double tap: while the purchase button pops up, a press is meant for it and mustn't remove the item.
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

    /// Opens the item's details, or says why the item is locked. Does nothing if the tutorial has highlighted the item for another action.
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

    /// Notes which item was bought. The button that shows it plays the purchase animation on its next refresh.
    void OnGameItemPurchased(object? answer)
    {
        if (answer is null) return;
        if (answer is InventoryTransactionResponse response) purchasedItemID = GetPurchasedItem(response);
        SetDirty();
    }

    /// Id of the last item that the transaction has added, or -1.
    internal static int GetPurchasedItem(InventoryTransactionResponse response) => (response.Adjustments?.Adjustments ?? [])
        .Select(static change => new LineItem(change.CommodityKey ?? "", change.Quantity))
        .LastOrDefault(static change => change is { t: Table.Item, c: > 0 }, new(0, -1, 0)).id;

    /// Shows the price again, since the item is still previewed after the failed purchase.
    void OnOutOfCurrencyPopupClosed()
    {
        if (itemData is not null && itemData == Design?.SelectedItem) SetSelected(animated: true);
    }

    /// Marks an item that arrives while the button is in view as seen, so that it gets no badge for new items.
    void OnInventoryChanged(object? inventory)
    {
        if (itemData is { } item && !IsPickerOffScreen) (inventory as InventoryData)?.ViewItem(item.Id);
    }
}
