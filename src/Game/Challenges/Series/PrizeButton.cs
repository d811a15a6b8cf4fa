using Tollmere.Transactions;

namespace Hollyrest;

/// What a garden can win, and how many stars that takes.
public class PrizeButton : Layout
{
    readonly RewardPicture picture = null!;
    readonly Label rankLabel = null!;
    protected readonly Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not LineItem prize) return;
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
