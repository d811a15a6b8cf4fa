using Tollmere.Transactions;

namespace Hollyrest;

/// One thing that a wheel has brought, with its name.
public class SummaryRewardLayout : Layout
{
    readonly WheelPrize prize = null!;
    readonly Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        prize.SetData(data);
        if (data is LineItem reward) label.Text = reward.IsCurrency() ? TextFormat.ToCurrencyName(reward) ?? "" : TextFormat.ToWheelReward(reward);
    }

    public override void Clear()
    {
        base.Clear();
        prize.Clear();
    }
}
