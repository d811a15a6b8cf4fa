using Tollmere.Econ;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Button for a garden item, with its price and how many the player has. A locked item shows the level that it needs.
public class NurseryItemButton : Layout
{
    readonly ItemGroup itemGroup = null!;
    readonly Badge badge = null!;
    readonly ImageLoader picture = null!;
    readonly ImageLoadingAnimation loadingAnimation = null!;
    readonly SaturationController saturationController = null!;
    readonly Label nameLabel = null!, lockedLabel = null!;

    /// Required level of an item that the player owns already.
    readonly Label levelUnlockedText = null!;

    /// Covers the price with the level that the item needs.
    readonly SceneObject lockedTag = null!;
    readonly ToggleAlpha imageToggleAlpha = null!;
    readonly ItemCountdown? itemCountdown;

    public ItemData? ItemData { get; private set; }

    public bool NeedsToBeGrown => ItemData is not null && NurtureUtils.LockedByNurture(ItemData);
    public bool IsLocked => CheckLevelRequirements();

    public override void OnCreate()
    {
        picture.OnImageLoadStart = () => loadingAnimation.Play();
        picture.OnImageLoaded = loadingAnimation.Stop;
    }

    /// Takes an item or its id.
    public override void SetData(object? data)
    {
        base.SetData(data);
        ItemData = data switch
        {
            int id => GlobalData.GameData?.Items[id],
            ItemData item => item,
            _ => null,
        };
        if (ItemData is null)
        {
            Log.LogChannel($"No item found for id {data}");
            return;
        }
        itemGroup.SetData(ItemData);
        NamedTargetTag.Set(this, $"itemIcon{Index}");
        itemCountdown?.SetData(new ItemCountdown.Data(ItemData, Refresh));
    }

    public override void Refresh()
    {
        base.Refresh();
        if (ItemData is not { } item) return;
        itemGroup.Refresh();
        itemGroup.SetLabels();
        itemGroup.SetCostSaturation();
        SetBadge(item);
        bool isLocked = IsLocked;
        imageToggleAlpha.Set(isLocked);
        saturationController.Saturation = isLocked ? 0.5f : 1;
        nameLabel.Color = Styles.Get<Color>(isLocked ? "quiet" : "ink");
        lockedTag.ActiveSelf = isLocked;
        lockedLabel.Text = TextFormat.LevelLock(item.RequiredLevel);
        levelUnlockedText.Text = item.RequiredLevel > 0 && item.IsOwned() ? TextFormat.LevelLockNoIcon(item.RequiredLevel) : "";
    }

    /// Returns whether the item is locked by its level. Growing its plant unlocks it at any level.
    public bool CheckLevelRequirements() =>
        ItemData is { } item && item.RequiredLevel > Math.Max(1, GlobalData.Level) && !NurtureUtils.IsItemUnlockWithNurture(item);

    void SetBadge(ItemData item)
    {
        int count = GlobalData.UserData?.Inventory?.GetCount(Table.Item, item.Id) ?? 0;
        badge.Set(count, hideAtZero: true);
        badge.SetActive(count > 0 && !NUFManager.IsFreeItemsEnabled);
    }

    public void OnPressed()
    {
        if (ItemData is not { } item) return;
        if (IsLocked) UserLevelManager.ShowProgressionPopup(item.RequiredLevel);
        else CanvasManager.Instance?.QueuePopup<ItemDetailsPopup>(item);
    }

    public override void Clear()
    {
        base.Clear();
        itemGroup.Clear();
        NamedTargetTag.Set(this, "");
    }
}
