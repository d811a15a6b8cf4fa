using System.Collections;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Button for an item in the picker: a tap places the item, and another one on its price buys it. Elsewhere it shows an item of a submitted garden.
public partial class ItemButton : Layout
{
    const float SelectionSeconds = 0.2f, RoomForInfo = 34;

    /// Below this level everything is new.
    const int MinLevelForNewBadge = 3;

    /// Seconds after a purchase at which the count changes and the countdown dims, so that the purchase animation comes first.
    const float PurchaseCountDelay = 0.7f, PurchaseDimDelay = 1.8f;

    readonly ItemGroup itemGroup = null!;
    readonly Label titleLabel = null!, costText = null!;
    readonly PurchaseButton purchaseButton = null!;
    readonly Badge badge = null!;
    readonly SaturationController saturationController = null!;
    readonly ToggleAlpha imageToggleAlpha = null!;
    readonly ImageLoader picture = null!;
    readonly ImageLoadingAnimation loadingAnimation = null!;
    readonly SceneObject infoButtonRoot = null!, newItemBadge = null!, requirementMark = null!;

    /// Highlights that show while the item stands in the selected slot.
    readonly List<ToggleAnimation> selectedGraphics = [];
    readonly AutoScrollIntoView autoScroll = null!;
    readonly LayoutPressHandler itemButtonPressHandler = null!;
    readonly BasicScaleAnimation itemBadgeBounceInAnim = null!;
    readonly TextRolloverAnimation itemBadgeRolloverAnim = null!;
    readonly OwnedCountAnimation? ownedCountAnimation;
    readonly ItemCountdown itemCountdown = null!;
    readonly ItemTag tag = null!;

    /// Portraits of the friends and club members who lend the item.
    readonly FreeUseProfileIcon freeUseProfileIcon = null!;
    readonly Label? levelUnlockedText;
    readonly NUFTarget? nufTarget;

    ItemButtonDebug? overlay;
    ItemData? itemData;
    FreeUseButtonData? freeUseButtonData;
    int previousBadgeCount = -1, previousItemID, purchasedItemID = -1;

    public ItemData? ItemData => itemData;

    static DesignData? Design => GlobalData.DesignData;
    static InventoryData? Inventory => GlobalData.UserData?.Inventory;

    public override void OnCreate()
    {
        foreach (var graphic in selectedGraphics) graphic.Duration = SelectionSeconds;
        itemButtonPressHandler.OnPressed = OnPressed;
        picture.OnImageLoadStart = () => loadingAnimation.Play();
        picture.OnImageLoaded = loadingAnimation.Stop;
        this.Listen(StoreEvent.OnGameItemPurchased, OnGameItemPurchased, whileEnabled: true);
        this.Listen(UIEvent.OnOutOfCurrencyPopupClosed, OnOutOfCurrencyPopupClosed, whileEnabled: true);
        this.Listen(GameEvent.OnInventoryChanged, OnInventoryChanged, whileEnabled: true);
    }

    // ---- display ----

    /// Takes an item, its id, or what friends lend.
    public override void SetData(object? data)
    {
        base.SetData(data);
        (itemData, freeUseButtonData) = (null, null);
        switch (data)
        {
            case ItemData item: Set(item); break;
            case FreeUseButtonData lent: Set(lent); break;
            case int id when GlobalData.GameData?.Items[id] is { } item: Set(item); break;
            case null: break;
            default: Log.LogError($"Invalid Type: got {data.GetType()}", Log.Channel.Release); break;
        }
    }

    public void Set(ItemData item)
    {
        Show(item);
        purchaseButton.SetCostLabel(item.Costs);
        costText.SetActive(!NUFManager.IsFreeItemsEnabled);
        ShowInfoButton(!NUFManager.IsFreeItemsEnabled && !IsOnProfile);
        itemCountdown.SetData(new ItemCountdown.Data(item, Refresh));
        freeUseProfileIcon.SetActive(false);
        newItemBadge.ActiveSelf = IsFirstView(item);
        if (newItemBadge.ActiveSelf) Run(SaveViewedItems());
    }

    public void Set(FreeUseButtonData lent)
    {
        freeUseButtonData = lent;
        Show(lent.ItemData);
        tag.SetData(null);
        purchaseButton.Close();
        badge.SetActive(false);
        ownedCountAnimation.SetActive(false);
        ShowInfoButton(true);
        freeUseProfileIcon.SetActive(true);
        freeUseProfileIcon.SetData(lent.UserProfileList);
        newItemBadge.ActiveSelf = false;
        itemCountdown.SetData(null);
    }

    /// Shows the info button beside the price, which is centred without it.
    void ShowInfoButton(bool shown)
    {
        infoButtonRoot.ActiveSelf = shown;
        var price = costText.Rectangle;
        price.OffsetMax = price.OffsetMax with { X = -price.OffsetMin.X - (shown ? RoomForInfo : 0) };
    }

    void Show(ItemData item)
    {
        itemData = item;
        itemGroup.SetData(item);
        Object.Name = item.Name;
        nufTarget?.SetTarget($"itemButton{item.Id}");
        NamedTargetTag.Set(this, $"itemIcon{Index}");
        NamedTargetTag.Set(purchaseButton, $"itemIconPurchase{Index}");
        SetSelected(animated: false);
    }

    /// Whether the picker is off screen. It is filled once ahead of time, and waits below the garden while no slot is selected.
    static bool IsPickerOffScreen => DesignManager.IsInsideChallenge && Design is { SelectedSpawner: null };

    static bool IsFirstView(ItemData item) => GlobalData.Level >= MinLevelForNewBadge && !NUFManager.IsFreeItemsEnabled && !IsPickerOffScreen
        && item.IsOwned() && Inventory?.ViewItem(item.Id) == true;

    static IEnumerator SaveViewedItems()
    {
        yield return null;
        if (Inventory is { } inventory) LocalStorage.Save(inventory);
    }

    public override void Clear()
    {
        base.Clear();
        itemGroup.Clear();
        freeUseProfileIcon.Clear();
        nufTarget?.Clear();
        NamedTargetTag.Set(this, "");
        NamedTargetTag.Set(purchaseButton, "");
        (itemData, freeUseButtonData) = (null, null);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (itemData is not { } item) return;
        if (freeUseButtonData is null) itemGroup.Refresh();
        ShowDebug();
        SetSelected(animated: true);
        SetBadge(Inventory);
        RefreshItemGroupLabels();
        requirementMark.ActiveSelf = DesignManager.IsInsideChallenge && !IsLocked && Design is { } design
            && RuleUtils.GetRules(design.ChallengeData).Exists(rule => RuleUtils.Evaluate(rule, item));
        levelUnlockedText?.Text = item.IsProgression() && !IsLevelLocked ? TextFormat.LevelLockNoIcon(item.RequiredLevel) : "";
    }

    /// Creates the debug overlay lazily, once overlays are switched on.
    void ShowDebug()
    {
        if (GameDebugHelper.Overlays) overlay ??= SceneObject.Flat("debug", Object).Add<ItemButtonDebug>();
        overlay?.Show(itemData);
    }

    /// Shows the price, or the reason why the item is locked.
    void RefreshItemGroupLabels()
    {
        if (itemData is not { } item) return;
        itemGroup.SetCostLabel();
        itemGroup.SetCostSaturation();
        (string? note, var color, float saturation) = Lock switch
        {
            LockReason.Level => (TextFormat.LevelLock(item.RequiredLevel), costText.Color, 0.5f),
            LockReason.Climate => (StringConstants.Items.OutOfClimate, Colors.TooBigOrange, 0f),
            LockReason.Size => (StringConstants.Items.TooLarge, Colors.TooBigOrange, 0f),
            _ => ((string?)null, costText.Color, 1f),
        };
        titleLabel.Color = note is null ? Colors.TextDefaultDarkBlue : Colors.DisabledGrey;
        (costText.Text, costText.Color, costText.Size) = (note ?? costText.Text, color, note is null ? 22 : 20);
        saturationController.SetSaturation(saturation);
        imageToggleAlpha.Set(note is not null);
    }

    void SetSelected(bool animated)
    {
        if (!DesignManager.IsInsideChallenge || Design is not { } design || itemData is not { } item) return;
        bool isSelected = design.SelectedItem == item && design.IsSelectedSpawnerBorrowed == freeUseButtonData is not null;
        if (isSelected && design.IsSelectedSpawnerPreview && item.CanPurchase()) purchaseButton.Open();
        else purchaseButton.Close();
        // The info button makes room for the purchase button.
        infoButtonRoot.Rectangle!.AnchoredPosition = new(0, purchaseButton.IsOpen ? infoButtonRoot.Rectangle.Height : 0);
        foreach (var graphic in selectedGraphics.Where(graphic => graphic.IsOpen != isSelected))
            if (animated) graphic.Play(isSelected);
            else graphic.Set(isSelected);
    }

    /// Shows how many of the owned pieces are left to place.
    void SetBadge(InventoryData? inventory)
    {
        if (itemData is not { } item || freeUseButtonData is not null) return;
        int count = inventory?.GetCount(Table.Item, item.Id) ?? 0;
        int used = DesignManager.IsInsideChallenge ? Design?.EntryData.GetNotBorrowedCount(item.Id) ?? 0 : 0;
        int available = count - used;
        bool isActive = count > 0 && !NUFManager.IsFreeItemsEnabled, isJustBought = isActive && item.Id == purchasedItemID, isSame = item.Id == previousItemID;
        ownedCountAnimation?.Clear();
        badge.SetActive(isActive);
        ownedCountAnimation.SetActive(isActive);
        badge.SetWidthToText(Math.Max(0, available));
        if (isJustBought && ownedCountAnimation is not null && (NUFManager.IsOver || Configs.OwnedBadgeAnimation)) ownedCountAnimation.Play();
        else if (isJustBought) itemBadgeBounceInAnim.Play();
        itemCountdown.SetDim(purchaseButton.IsOpen, isSame, isJustBought ? PurchaseDimDelay : 0);
        if (isSame && available < previousBadgeCount && previousBadgeCount != 0)
            itemBadgeRolloverAnim.PlayTextRollover($"{Math.Max(0, available)}", isJustBought ? PurchaseCountDelay : 0);
        else badge.Set(available, hideAtZero: count < 1);
        (previousBadgeCount, previousItemID, purchasedItemID) = (available, item.Id, -1);
    }
}
