using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things that a series brings, and what it is worth.
public class SeriesPrizeButton : Layout<LineItem>
{
    readonly RewardPicture picture = null!;
    readonly Label title = null!, costLabel = null!;

    protected override void Take(LineItem reward)
    {
        picture.SetData(reward);
        title.Text = PrizeButton.ToName(reward);
        costLabel.Text = PrizeButton.ToCostLabel(reward);
        costLabel.SetActive(costLabel.Text.Length > 0);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
