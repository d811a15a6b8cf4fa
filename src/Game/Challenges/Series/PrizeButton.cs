using Tollmere.Transactions;

namespace Hollyrest;

/// What a garden can win, what that is worth, and how many stars it takes.
public class PrizeButton : Layout<LineItem>
{
    const int CostIconSize = 22;

    readonly RewardPicture picture = null!;
    readonly Label rankLabel = null!;
    readonly Label? costLabel;
    protected readonly Label label = null!;

    protected override void Take(LineItem prize)
    {
        picture.SetData(prize);
        rankLabel.Text = prize.IsItem() ? StringConstants.ItemRewardRank : StringConstants.CurrencyRewardRank;
        label.Text = prize.IsCurrency() ? TextFormat.ToCurrencyLabelWithName(prize) : TextFormat.GetCoopRewardLabelText(prize);
        costLabel?.Text = ToCostLabel(prize);
        costLabel.SetActive(prize.IsItem());
    }

    /// What a thing costs in the shops; nothing for whatever isn't sold there.
    public static string ToCostLabel(LineItem prize) =>
        prize.IsItem() ? TextFormat.ToLabelWithSizedIcon(GlobalData.GameData?.Items[prize.id]?.Costs, CostIconSize) : "";

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
