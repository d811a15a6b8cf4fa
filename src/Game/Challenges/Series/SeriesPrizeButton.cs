using Tollmere.Transactions;

namespace Hollyrest;

/// A prize of a series, with its value.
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
