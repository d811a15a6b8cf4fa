using Tollmere.Transactions;

namespace Hollyrest;

/// Prize that a garden can win, in a row with the requirements.
public sealed class SubmissionPrize : PrizeButton
{
    /// Background of an item's picture: pale plants would be hard to see on the pill.
    readonly Box ground = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        ground.SetActive(data is LineItem { } item && !item.IsCurrency());
    }
}
