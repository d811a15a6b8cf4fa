using Tollmere.Transactions;

namespace Hollyrest;

/// What a garden can win, on one line: the picture says what, the words how many, and for how many stars.
public sealed class SubmissionPrize : PrizeButton
{
    /// Pale plants would be lost on the pill.
    readonly Box ground = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        ground.SetActive(data is LineItem { } item && !item.IsCurrency());
        if (data is LineItem prize) label.Text = prize.IsCurrency() ? TextFormat.CurrencyFormat(prize.c) : $"×{prize.c}";
    }
}
