using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things that a series brings.
public class SeriesPrizeButton : Layout
{
    readonly RewardPicture picture = null!;
    readonly Label title = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not LineItem reward) return;
        picture.SetData(reward);
        title.Text = reward.IsCurrency() ? TextFormat.ToCurrencyLabelWithName(reward) : TextFormat.GetCoopRewardLabelText(reward);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
