using Tollmere.Transactions;

namespace Hollyrest;

/// A prize in the wheel's summary, with its name and amount.
public class SummaryRewardLayout : Layout
{
    readonly WheelPrize prize = null!;
    readonly Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        prize.SetData(data);
        if (data is LineItem reward) label.Text = TextFormat.ToWheelSummaryReward(reward);
    }

    public override void Clear()
    {
        base.Clear();
        prize.Clear();
    }
}
