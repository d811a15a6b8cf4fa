using Tollmere.Transactions;

namespace Hollyrest;

/// One thing that a wheel has brought: what it is, and how much.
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
