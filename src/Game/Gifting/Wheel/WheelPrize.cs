using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// What a wheel can bring: the more there is of it, the larger the heap on its picture.
public class WheelPrize : Layout<LineItem>
{
    /// How much of it there is, or what it is.
    public enum Words { Amount, Prize, Petal }

    readonly ImageLoader image = null!;
    readonly Label? label, countLabel;
    readonly SceneObject? countBadge;

    public Words Says { get; set; }

    public LineItem Reward { get; private set; }

    /// Trees are planted, and spins used up.
    public static bool IsMoney(LineItem reward) => reward.IsCurrency() && !reward.IsTrees() && !reward.IsSpins();

    protected override void Take(LineItem reward)
    {
        Reward = reward;
        image.SetData(reward.GetHeapImage());
        bool isMoney = IsMoney(reward);
        label?.Text = Says switch
        {
            Words.Petal => TextFormat.GetGiftingWheelPetalLabel(reward),
            Words.Prize => isMoney ? TextFormat.ToCurrencyLabel(reward) : TextFormat.ToWheelReward(reward),
            _ => isMoney || reward.c == 1 ? TextFormat.CurrencyFormatLong(reward.c) : $"×{reward.c}",
        };
        countBadge.SafeSetActive(reward.IsItem() || reward.IsSpins());
        countLabel?.Text = reward.IsSpins() ? $"+{reward.c}" : $"{reward.c}";
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
