namespace Hollyrest;

/// What is enclosed in a letter, side by side on a card of its own.
public class MailInviteRewardLayout : Layout<MailData>
{
    /// More have a row each, in a MailRewardsLayout.
    public const int Most = 3;

    const float PopScale = 1.15f;
    const double PopSeconds = 0.15, SettleSeconds = 0.35;

    readonly Label rewardTitle = null!;
    readonly Rectangle rewards = null!;
    readonly Layout rewardItem = null!;

    public override void OnCreate() => this.Listen(UIEvent.OnBeginInboxClaimAnimation, Pop, whileEnabled: true);

    /// They are the player's now.
    void Pop()
    {
        foreach (var (i, reward) in rewards.Object.Children.Index())
            new Sequence().With(this).AppendWait(i * MailRewardsLayout.SecondsApart)
                .Append(reward.Get<LevelUpRewardItem>()!.ItemRewardAnimation.PopBadge())
                .Append(reward.ScaleTo(PopScale, PopSeconds)).Append(reward.ScaleTo(1, SettleSeconds).Ease(Ease.OutBack));
    }

    protected override void Take(MailData mail)
    {
        rewardTitle.Text = MailUtils.GetRewardTitle(mail);
        CreateUtils.Fill(rewards, rewardItem, mail.Rewards);
    }
}
