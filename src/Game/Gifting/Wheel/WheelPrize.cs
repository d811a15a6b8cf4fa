using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// A prize of the wheel with its label. The picture of a currency shows a larger heap for a larger amount.
public class WheelPrize : Layout<LineItem>
{
    /// Whether the label names the prize in full or in the short form for a petal.
    public enum PrizeLabelFormat { Prize, Petal }

    readonly ImageLoader image = null!;
    readonly Label? label, countLabel;
    readonly SceneObject? countBadge;

    public PrizeLabelFormat LabelFormat { get; set; }

    /// Whether the reward is a currency that the player keeps: trees are planted, and spins are used up.
    public static bool IsMoney(LineItem reward) => reward.IsCurrency() && !reward.IsTrees() && !reward.IsSpins();

    protected override void Take(LineItem reward)
    {
        image.SetData(reward.GetHeapImage());
        label?.Text = LabelFormat == PrizeLabelFormat.Petal ? TextFormat.GetGiftingWheelPetalLabel(reward)
            : IsMoney(reward) ? TextFormat.ToCurrencyLabel(reward)
            : TextFormat.ToWheelReward(reward);
        countBadge.SafeSetActive(reward.IsItem() || reward.IsSpins());
        countLabel?.Text = reward.IsSpins() ? $"+{reward.c}" : $"{reward.c}";
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
