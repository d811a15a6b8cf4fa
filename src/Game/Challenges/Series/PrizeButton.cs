using Tollmere.Transactions;

namespace Hollyrest;

/// What a garden can win, and how many stars that takes.
public class PrizeButton : Layout<LineItem>
{
    readonly RewardPicture picture = null!;
    readonly Label rankLabel = null!;
    protected readonly Label label = null!;

    protected override void Take(LineItem prize)
    {
        picture.SetData(prize);
        rankLabel.Text = prize.IsItem() ? StringConstants.ItemRewardRank : StringConstants.CurrencyRewardRank;
        label.Text = prize.IsCurrency() ? TextFormat.CurrencyFormat(prize.c) : TextFormat.GetCoopRewardLabelText(prize);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
