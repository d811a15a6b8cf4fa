using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things that an achievement brings.
public class AchievementRewardLayout : Layout
{
    readonly RewardPicture picture = null!;
    readonly Label amountText = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not LineItem reward) return;
        picture.SetData(reward);
        amountText.Text = reward.t == Table.Title ? StringConstants.Achievements.NewTitle : TextFormat.CurrencyFormat(reward.c);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
