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
        label.Text = costLabel is null && prize.IsCurrency() ? TextFormat.ToCurrencyLabelWithName(prize) : ToName(prize);
        costLabel?.Text = ToCostLabel(prize);
        costLabel.SetActive(prize.IsItem() || prize.IsCurrency());
    }

    /// Of a currency alone: beside it stands how much there is.
    public static string ToName(LineItem prize)
    {
        prize = LineItemUtils.UpdateVisualReward(prize);
        return prize.GetCurrency()?.NamePlural ?? TextFormat.GetCoopRewardLabelText(prize);
    }

    /// How much there is of a currency, and what a thing costs in the shops; nothing for whatever isn't sold there.
    public static string ToCostLabel(LineItem prize) =>
        prize.IsCurrency() ? TextFormat.ToCurrencyLabelWithSizedIcon(LineItemUtils.UpdateVisualReward(prize), CostIconSize)
        : prize.IsItem() ? TextFormat.ToLabelWithSizedIcon(GlobalData.GameData?.Items[prize.id]?.Costs, CostIconSize)
        : "";

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
