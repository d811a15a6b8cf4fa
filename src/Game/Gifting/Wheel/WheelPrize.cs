using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// What a wheel can bring: the more there is of it, the larger the heap on its picture.
public class WheelPrize : Layout<LineItem>
{
    readonly ImageLoader image = null!;
    readonly Label label = null!;

    public LineItem Reward { get; private set; }

    protected override void Take(LineItem reward)
    {
        Reward = reward;
        image.SetData(reward.GetHeapImage());
        label.Text = reward.IsSpins() ? $"+{reward.c}"
            : reward.IsCurrency() && reward.id != Currency.Trees ? TextFormat.CurrencyFormatLong(reward.c)
            : reward.c > 1 ? $"×{reward.c}"
            : $"{reward.c}";
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
