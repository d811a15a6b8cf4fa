using Tollmere.Transactions;

namespace Hollyrest;

/// What a garden can win, on one line: the picture says what, the words how many, and for how many stars.
public sealed class SubmissionPrize : PrizeButton
{
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is LineItem prize) label.Text = prize.IsCurrency() ? TextFormat.CurrencyFormat(prize.c) : $"× {prize.c}";
    }
}
