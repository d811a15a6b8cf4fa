using Tollmere.Transactions;

namespace Hollyrest;

/// What a garden can win, in a row with what it is asked for.
public sealed class SubmissionPrize : PrizeButton
{
    /// Pale plants would be lost on the pill.
    readonly Box ground = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        ground.SetActive(data is LineItem { } item && !item.IsCurrency());
    }
}
