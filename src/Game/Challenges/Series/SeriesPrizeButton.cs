using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things that a series brings.
public class SeriesPrizeButton : Layout<LineItem>
{
    readonly RewardPicture picture = null!;
    readonly Label title = null!;

    protected override void Take(LineItem reward)
    {
        picture.SetData(reward);
        title.Text = reward.IsCurrency() ? TextFormat.ToCurrencyLabelWithName(reward) : TextFormat.GetCoopRewardLabelText(reward);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
