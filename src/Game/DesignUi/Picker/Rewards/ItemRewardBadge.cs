using Tollmere.Transactions;

namespace Hollyrest;

/// Badge with the number of pieces that a reward adds.
public class ItemRewardBadge : Layout<LineItem>
{
    readonly Label label = null!;

    protected override void Take(LineItem lineItem) => label.Text = "+" + TextFormat.CurrencyFormat(lineItem.c, false);
}
