using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// All there is to know about an item, and a button that buys it.
public class ItemDetailsPopup : Panel
{
    readonly ItemGroup itemGroup = null!;
    readonly Label latinNameLabel = null!, familyLabel = null!, costLabel = null!, lockedItemBanner = null!;
    readonly Component lockedItem = null!;

    /// Spacer for the lower part of the meadow that a plant stands on.
    readonly SceneObject roomForMeadow = null!;
    readonly Button purchaseButton = null!;
    IReadOnlyList<Shadow>? shadows;
    readonly ItemImageWindowLayout imageWindow = null!;
    readonly ItemDetailsLayout itemDetailsLayout = null!;
    readonly PlantDetailsLayout plantDetailsLayout = null!;

    ItemData? itemData;
    string? defaultAnalyticsCategory, notForSaleReason;

    public int CostIconSize { get; set; } = 30;

    /// Whether the player's level is too low for the item. Owning some of it makes no difference, but growing its plant does.
    bool IsLevelLocked => itemData is { } item && Math.Max(1, GlobalData.Level) < item.RequiredLevel && !item.IsUnlockedWithNurture();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref itemData)) return;
        itemGroup.SetData(itemData);
        costLabel.Text = TextFormat.ToLabelWithSizedIcon(itemData.Costs, CostIconSize);
        if (itemData.IsOwned() && itemData.IsProgression()) familyLabel.Text = string.Format(StringConstants.Coop.Level, itemData.RequiredLevel);
        foreach (var title in (Label[])[latinNameLabel, familyLabel]) title.SetActive(title.Text.Length > 0);
        imageWindow.SetData(itemData);
        roomForMeadow.ActiveSelf = itemData.IsOrganic();
        itemDetailsLayout.SetData(itemData);
        plantDetailsLayout.SetActive(itemData.IsOrganic());
        if (itemData.IsOrganic()) plantDetailsLayout.SetData(itemData);
        ShowAvailability(itemData);
        TogglePurchaseButton(true);
        AnalyticsUtils.SetUIAnalyticsScreenID(Object);
        AnalyticsUtils.SetUIAnalyticsInteractionID(Object, itemData);
        SetAnalyticsCategory();
        EventManager.Invoke(UIEvent.OnItemDetailsOpened, itemData.Id);
    }

    /// Sets the category on each opening, since the same popup instance is reused on other screens.
    void SetAnalyticsCategory()
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        defaultAnalyticsCategory ??= record.ScreenCategory;
        record.ScreenCategory = CanvasManager.Instance?.TopScreen?.Get<NurseryScreen>() is not { } nursery ? defaultAnalyticsCategory
            : nursery.IsMyNurseryShown ? "my_nursery" : "nursery_all_items";
    }

    void ShowAvailability(ItemData item)
    {
        bool isFree = NUFManager.IsFreeItemsEnabled;
        notForSaleReason = item.GetNotForSaleText();
        string? lockedBy = isFree ? null : IsLevelLocked ? TextFormat.ToLockedWarningMessage(item.RequiredLevel) : notForSaleReason;
        string? reason = item.IsRezozoReveExclusive() ? StringConstants.RezozoReveItemNotAvailableForPurchase : lockedBy;
        lockedItemBanner.Text = reason ?? "";
        lockedItem.SetActive(reason is not null);
        purchaseButton.SetActive(!isFree && lockedBy is null);
    }

    /// Follows the shop, which may stop selling the item while the popup is open.
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (itemData is { } item && item.GetNotForSaleText() != notForSaleReason) ShowAvailability(item);
    }

    /// Enables or disables the purchase button. A disabled one casts no shadow.
    public void TogglePurchaseButton(bool isOn)
    {
        var ground = purchaseButton.Object.Get<Box>()!;
        shadows ??= ground.Shadows;
        (purchaseButton.Interactable, ground.Shadows) = (isOn, isOn ? shadows : []);
    }

    public async void OnPurchaseButtonPressed()
    {
        if (itemData is not { } item || Engine.Get<StoreManager>() is not { } store) return;
        TogglePurchaseButton(false);
        Transaction? bought = null;
        try { bought = await Busy.While(purchaseButton, store.BuyItem(item)); }
        catch (Exception exception) { Log.LogException(exception, "invalid Transaction T"); }
        if (!this.Exists()) return;
        TogglePurchaseButton(true);
        SetDirty();
        // The popup may be about something else by now.
        if (itemData == item && bought?.CurrentStatus == Transaction.Status.Success) PlayBadgeAnimation();
    }

    public void PlayBadgeAnimation() => imageWindow.PlayBadgeAnimation();

    public override void Clear()
    {
        base.Clear();
        itemGroup.Clear();
        imageWindow.Clear();
        itemDetailsLayout.Clear();
        plantDetailsLayout.Clear();
    }
}
