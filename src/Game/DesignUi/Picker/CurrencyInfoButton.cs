using Tollmere.Transactions;

namespace Hollyrest;

/// So much of a currency, as a reward.
public class CurrencyInfoButton : Layout
{
    LineItem lineItem;

    public int ItemId => lineItem.id;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref lineItem);
    }
}
