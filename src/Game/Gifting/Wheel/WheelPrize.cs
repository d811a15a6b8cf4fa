using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// What a wheel can bring: the more there is of it, the larger the heap on its picture.
public class WheelPrize : Layout<LineItem>
{
    /// What it is, in full or as short as a petal.
    public enum Words { Prize, Petal }

    readonly ImageLoader image = null!;
    readonly Label? label, countLabel;
    readonly SceneObject? countBadge;

    public Words Says { get; set; }

    /// Trees are planted, and spins used up.
    public static bool IsMoney(LineItem reward) => reward.IsCurrency() && !reward.IsTrees() && !reward.IsSpins();

    protected override void Take(LineItem reward)
    {
        image.SetData(reward.GetHeapImage());
        label?.Text = Says == Words.Petal ? TextFormat.GetGiftingWheelPetalLabel(reward)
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
