using Tollmere.Transactions;

namespace Hollyrest;

/// Picture of a reward. On a box of seed packs, a badge shows how many packs it contains.
public class RewardPicture : Layout<LineItem>
{
    /// Size of a picture on which the badge isn't scaled, in canvas units.
    const float UnscaledBadgeSize = 190;

    readonly ImageLoader image = null!;
    public readonly SaturationController SaturationController = null!;
    readonly NurtureCardCountBadge badgeTemplate = null!;

    NurtureCardCountBadge? badge;

    /// Whether a currency is shown as a heap whose size depends on the amount.
    public bool ShowsHeap { get; set; }

    /// Whether a currency is shown by its prize image instead of its icon.
    public bool UsesPrizeImage { get; set; }

    protected override void Take(LineItem item)
    {
        image.ImageSize = item.IsItem() ? ImageUtils.GetThumbnailSize() : 0;
        var shown = LineItemUtils.UpdateVisualReward(item);
        image.SetData(ShowsHeap ? shown.GetHeapImage() : UsesPrizeImage ? shown.GetPrizeImage() : shown.GetLineItemImage());
        if (item.IsSeedPackBox()) badge ??= CreateBadge();
        badge?.SetBox(item);
    }

    /// The badge stays in its corner at any size of the picture.
    NurtureCardCountBadge CreateBadge()
    {
        var created = CreateUtils.AddChild(this, badgeTemplate);
        created.Rectangle.AnchoredPosition = default;
        return created;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        badge?.Object.LocalScale = new(MathF.Min(Rectangle.Width, Rectangle.Height) / UnscaledBadgeSize);
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
