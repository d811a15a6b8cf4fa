using Tollmere.Transactions;

namespace Hollyrest;

/// One of a few presents in a letter. How many there are shows as they become the player's.
public class MailPresent : LevelUpRewardItem
{
    readonly Label countLabel = null!;
    readonly BasicScaleAnimation countPop = null!;

    protected override void Take(LineItem reward)
    {
        base.Take(reward);
        countLabel.Text = TextFormat.CurrencyFormat(reward.c);
    }

    /// The player's now.
    public void Pop(float delay)
    {
        new Sequence().With(this).Insert(delay, ItemRewardAnimation.Clear);
        countPop.Play(delay);
    }

    protected override string ToText(LineItem reward) =>
        reward.IsTrees() ? $"{StringConstants.OTP.PlantARealTree}\n+{TextFormat.CurrencyFormat(reward.c)}"
        : reward.IsCurrency() ? TextFormat.ToCurrencyLabelWithName(reward)
        : TextFormat.ToRewardName(reward);
}
