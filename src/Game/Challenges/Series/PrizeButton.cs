using Tollmere.Transactions;

namespace Hollyrest;

/// A prize that an entry can win, with its value and the stars that it takes.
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

    /// Name of the prize. For currencies, it leaves out the amount, which is shown separately.
    public static string ToName(LineItem prize)
    {
        prize = LineItemUtils.UpdateVisualReward(prize);
        return prize.GetCurrency()?.NamePlural ?? TextFormat.GetCoopRewardLabelText(prize);
    }

    /// Amount of a currency, or price of an item in the shop; empty if there is neither.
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
