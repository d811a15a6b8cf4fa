using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things that an achievement brings.
public class AchievementRewardLayout : Layout
{
    readonly ImageLoader image = null!;
    readonly SceneObject amount = null!;
    readonly Label amountText = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not LineItem reward) return;
        image.SetData(LineItemUtils.UpdateVisualReward(reward).GetHeapImage());
        amount.ActiveSelf = reward.c > 1;
        amountText.Text = TextFormat.CurrencyFormat(reward.c);
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
