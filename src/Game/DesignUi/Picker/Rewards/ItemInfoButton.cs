using Kinloft.Common;
using Tollmere.Econ;

namespace Hollyrest;

/// An item, and how many of it the player owns. A tap tells more about it.
/// In a bundle that is being bought, the count waits until the things have flown in.
public class ItemInfoButton : Layout
{
    const float PurchaseCountDelay = 0.7f;

    readonly ItemGroup itemGroup = null!;
    readonly Label costText = null!;

    readonly Badge badge = null!;
    readonly ItemRewardBadge? itemRewardBadge;
    readonly SaturationController saturationController = null!;

    /// Frame around the item for which the bundle was offered.
    readonly SceneObject? highlight;
    readonly BasicScaleAnimation itemBadgeBounceInAnim = null!;
    readonly TextRolloverAnimation itemBadgeRolloverAnim = null!;
    readonly LayoutPressHandler pressHandler = null!;
    readonly CurrencyInfoButtonAnimation buttonAnim = null!;

    ItemData? itemData;
    BundleInfoPopup? bundleInfoPopup;
    int previousBadgeCount = -1, previousItemID, purchasedItemID = -1, pendingAnimationCount;

    public bool DisableBadge { get; set; }

    static InventoryData? Inventory => GlobalData.UserData?.Inventory;

    public override void OnCreate()
    {
        pressHandler.OnPressed = OnInfoButtonPressed;
        bundleInfoPopup = Object.Above<BundleInfoPopup>();
        this.Listen(GameEvent.OnInventoryChanged, OnInventoryChanged, whileEnabled: true);
        this.Listen(StoreEvent.OnGameItemPurchased, OnItemPurchased, whileEnabled: true);
        this.Listen(UIEvent.AnimateBundleInfoPopupReward, OnRewardArrived, whileEnabled: true);
        this.Listen(UIEvent.ItemInfoButtonSetBadgeBeforePurchase, DeferBadgeCount, whileEnabled: true);
    }

    void OnItemPurchased(object? bought)
    {
        if (bought is InventoryTransactionResponse response) purchasedItemID = ItemButton.GetPurchasedItem(response);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref itemData)) return;
        itemGroup.SetData(itemData);
        highlight.SafeSetActive(bundleInfoPopup?.TransactionItemId == itemData.Id);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (itemData is not { } item) return;
        itemGroup.Refresh();
        ShowLevel(item);
        SetBadge(Inventory);
    }

    /// Shows the price, or the required level while the player's is too low. Owning some of the item makes no difference.
    void ShowLevel(ItemData item)
    {
        if (item.IsProgressionLocked()) costText.Text = TextFormat.LevelLock(item.RequiredLevel);
        else itemGroup.SetCostLabel();
        saturationController.SetSaturation(item.IsProgressionLocked() ? 0 : 1);
    }

    // ---- owned number ----

    public void ShowBadge(bool show) => badge.SetActive(show);
    public void ShowItemRewardBadge(bool show) => itemRewardBadge.SetActive(show);

    /// Returns a sequence that shows the reward badge, to be inserted into the caller's own.
    public Sequence PopRewardBadgeSequence() => new Sequence().Insert(0, () => ShowItemRewardBadge(true));

    void SetBadge(InventoryData? inventory)
    {
        int id = itemData?.Id ?? 0, count = (inventory?.GetCount(Table.Item, id) ?? 0) - pendingAnimationCount;
        ShowBadge(count > 0 && !DisableBadge);
        if (DisableBadge) return;
        bool isJustBought = count > 0 && id == purchasedItemID;
        if (isJustBought) itemBadgeBounceInAnim.Play();
        if (id == previousItemID && count < previousBadgeCount)
            itemBadgeRolloverAnim.PlayTextRollover($"{Math.Max(0, count)}", isJustBought ? PurchaseCountDelay : 0);
        else badge.Set(count, hideAtZero: false);
        (previousBadgeCount, previousItemID, purchasedItemID) = (count, id, -1);
    }

    void OnInventoryChanged()
    {
        if (bundleInfoPopup is null || !bundleInfoPopup.IsAnimating && CanvasManager.Instance?.IsTopPopup<OutOfCurrencyPopup>() != true) SetDirty();
    }

    void DeferBadgeCount(object? bundle)
    {
        var own = (bundle as StoreItemData)?.Rewards.Find(reward => reward.IsItem() && reward.id == itemData?.Id) ?? default;
        if (own.IsDefault) return;
        pendingAnimationCount = (int)own.c;
        SetDirty();
    }

    void OnRewardArrived()
    {
        if (itemData is not { } item) return;
        pendingAnimationCount = 0;
        if (DisableBadge) return;
        ShowBadge(true);
        itemBadgeBounceInAnim.Play();
        itemBadgeRolloverAnim.PlayTextRollover($"{Inventory?.GetCount(Table.Item, item.Id) ?? 0}");
    }

    public void OnInfoButtonPressed() => CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(itemData);

    public override void Clear()
    {
        base.Clear();
        itemData = null;
        itemGroup.Clear();
        buttonAnim.Clear();
    }
}
