using Tollmere.Transactions;

namespace Hollyrest;

/// How many there are more.
public class ItemRewardBadge : Layout
{
    readonly Label label = null!;

    LineItem lineItem;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref lineItem)) label.Text = "+" + TextFormat.CurrencyFormat(lineItem.c, false);
    }
}
