using Tollmere.Transactions;

namespace Hollyrest;

/// Shows what somebody gets. A box of seed packs says how many are in it.
public class RewardPicture : Layout<LineItem>
{
    /// Of a picture with the badge in its own size.
    const float BadgeFitsOn = 190;

    readonly ImageLoader image = null!;
    public readonly SaturationController SaturationController = null!;
    readonly NurtureCardCountBadge badgeTemplate = null!;

    /// Made for the first box.
    NurtureCardCountBadge? badge;

    /// Shows of currencies a heap as large as the amount.
    public bool Heaps { get; set; }

    /// Shows currencies with the picture that content has for prizes.
    public bool IsWon { get; set; }

    protected override void Take(LineItem item)
    {
        image.ImageSize = item.IsItem() ? ImageUtils.GetThumbnailSize() : 0;
        var shown = LineItemUtils.UpdateVisualReward(item);
        image.SetData(Heaps ? shown.GetHeapImage() : IsWon ? shown.GetPrizeImage() : shown.GetLineItemImage());
        if (item.IsSeedPackBox()) badge ??= CreateBadge();
        badge?.SetBox(item);
    }

    /// Stays in its corner, whatever size the picture gets.
    NurtureCardCountBadge CreateBadge()
    {
        var created = CreateUtils.AddChild(this, badgeTemplate);
        created.Rectangle.AnchoredPosition = default;
        return created;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        badge?.Object.LocalScale = new(MathF.Min(Rectangle.Width, Rectangle.Height) / BadgeFitsOn);
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
