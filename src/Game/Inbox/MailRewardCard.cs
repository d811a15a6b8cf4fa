using Tollmere.Transactions;

namespace Hollyrest;

/// A reward on a letter's MailInviteRewardLayout. Its count appears when it is claimed.
public class MailRewardCard : LevelUpRewardItem
{
    readonly Label countLabel = null!;
    readonly BasicScaleAnimation countPop = null!;

    protected override void Take(LineItem reward)
    {
        base.Take(reward);
        countLabel.Text = TextFormat.CurrencyFormat(reward.c);
    }

    /// Animates the claimed reward after a delay in seconds.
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
