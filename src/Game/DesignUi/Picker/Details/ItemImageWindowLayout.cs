using Tollmere.Econ;

namespace Hollyrest;

/// Large picture of an item, with a badge for the number that the player owns.
public class ItemImageWindowLayout : Layout<ItemData>
{
    /// Corner radius of the frame, and its extra height for plants, whose meadow reaches below the window.
    const float Round = 40, Meadow = 130;

    readonly ImageLoader image = null!;

    readonly ImageLoader meadow = null!;
    readonly ItemTag itemTag = null!;
    readonly Badge badge = null!;
    readonly TextRolloverAnimation badgeRolloverAnim = null!;
    readonly BasicScaleAnimation badgeScaleAnim = null!;
    readonly ItemCountdown itemCountdown = null!;
    readonly Box frame = null!;

    int Owned => GlobalData.UserData?.Inventory?.GetCount(Table.Item, Shown?.Id ?? 0) ?? 0;

    public override void OnCreate() => this.Listen(GameEvent.OnInventoryChanged, SetDirty);

    protected override void Take(ItemData itemData)
    {
        image.SetData(itemData.Thumbnail);
        meadow.SetData(itemData.IsOrganic() ? GameConstants.Images.GetImage(GameConstants.Images.MeadowId) : null);
        frame.Rectangle.OffsetMin = new(0, itemData.IsOrganic() ? -Meadow : 0);
        itemTag.SetData(itemData);
        itemCountdown.SetData(new ItemCountdown.Data(itemData, Refresh));
    }

    public override void Refresh()
    {
        base.Refresh();
        badge.SetActive(Owned > 0);
        badge.Set(Owned, hideAtZero: true);
        // The upper corners are square if the item's tag lies in one of them.
        float upper = itemTag.Object.ActiveSelf ? 0 : Round;
        frame.Radius = new(upper, upper, Round, Round);
    }

    public void PlayBadgeAnimation()
    {
        badge.SetActive(true);
        badgeScaleAnim.Play();
        badgeRolloverAnim.PlayTextRollover($"{Owned}");
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
        meadow.Clear();
    }
}
