using Tollmere.Transactions;

namespace Hollyrest;

/// A part of a collection's prize: what it is called, and how much.
public class NurtureCollectionPrizeRewardLayout : Layout
{
    readonly ImageLoader image = null!;
    readonly Label text = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out LineItem reward)) return;
        image.SetData(reward.GetLineItemImage());
        text.Text = $"{TextFormat.ToCurrencyName(reward)}\n{TextFormat.ToCurrencyLabel(reward)}";
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
