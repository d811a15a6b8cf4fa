using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Shows what somebody gets: the common currencies are drawn, everything else has a picture. A box of seed packs says how many are in it.
public class RewardPicture : Layout<LineItem>
{
    /// Of a picture with the badge in its own size.
    const float BadgeFitsOn = 190;

    readonly Treasure treasure = null!;
    readonly ImageLoader image = null!;
    public readonly SaturationController SaturationController = null!;
    readonly NurtureCardCountBadge badgeTemplate = null!;

    /// Made for the first box.
    NurtureCardCountBadge? badge;

    /// Shows of currencies a heap as large as the amount.
    public bool Heaps { get; set; }

    protected override void Take(LineItem item)
    {
        var kind = Heaps ? null : ToTreasure(item);
        treasure.SetActive(kind is not null);
        treasure.Kind = kind ?? default;
        image.ImageSize = item.IsItem() ? ImageUtils.GetThumbnailSize() : 0;
        var shown = LineItemUtils.UpdateVisualReward(item);
        image.SetData(Heaps ? shown.GetHeapImage() : kind is null ? shown.GetLineItemImage() : null);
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

    static Treasure.Type? ToTreasure(LineItem item) => !item.IsCurrency() ? null : item.id switch
    {
        Currency.Coins => Treasure.Type.Coin,
        Currency.Diamonds => Treasure.Type.Gem,
        Currency.Water => Treasure.Type.Drop,
        Currency.StoreXP => Treasure.Type.Leaves,
        Currency.WateringCan => Treasure.Type.Can,
        _ => null,
    };

    public override void Clear()
    {
        base.Clear();
        treasure.SetActive(false);
        image.Clear();
    }
}
