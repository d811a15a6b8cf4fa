using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// What a wheel can bring: the more there is of it, the larger the heap on its picture.
public class WheelPrize : Layout<LineItem>
{
    /// On a petal, what it is, and on a badge how many.
    public enum Words { Amount, AmountWithIcon, Petal }

    readonly ImageLoader image = null!;
    readonly Label label = null!;
    readonly Label? countLabel;
    readonly SceneObject? countBadge;

    public Words Says { get; set; }

    public LineItem Reward { get; private set; }

    protected override void Take(LineItem reward)
    {
        Reward = reward;
        image.SetData(reward.GetHeapImage());
        label.Text = Says switch
        {
            Words.Petal => TextFormat.GetGiftingWheelPetalLabel(reward),
            Words.AmountWithIcon when reward.IsCurrency() && !reward.IsSpins() => TextFormat.ToCurrencyLabel(reward),
            _ => GetAmount(reward),
        };
        countBadge.SafeSetActive(reward.IsItem() || reward.IsSpins() || reward.IsSeedPackBox() && reward.c > 1);
        countLabel?.Text = reward.IsSpins() ? $"+{reward.c}" : $"{reward.c}";
    }

    static string GetAmount(LineItem reward) =>
        reward.IsSpins() ? $"+{reward.c}"
        : reward.IsCurrency() && reward.id != Currency.Trees ? TextFormat.CurrencyFormatLong(reward.c)
        : reward.c > 1 ? $"×{reward.c}"
        : $"{reward.c}";

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
