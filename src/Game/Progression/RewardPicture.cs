using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Shows what somebody gets: the common currencies are drawn, everything else has a picture.
public class RewardPicture : Layout<LineItem>
{
    readonly Treasure treasure = null!;
    readonly ImageLoader image = null!;

    protected override void Take(LineItem item)
    {
        var kind = ToTreasure(item);
        treasure.SetActive(kind is not null);
        treasure.Kind = kind ?? default;
        image.SetData(kind is null ? LineItemUtils.UpdateVisualReward(item).GetLineItemImage() : null);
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
