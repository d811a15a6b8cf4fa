using Tollmere.Transactions;

namespace Hollyrest;

/// How many there are more.
public class ItemRewardBadge : Layout<LineItem>
{
    readonly Label label = null!;

    protected override void Take(LineItem lineItem) => label.Text = "+" + TextFormat.CurrencyFormat(lineItem.c, false);
}
