namespace Hollyrest;

/// What is enclosed in a letter, side by side on a card of its own.
public class MailInviteRewardLayout : Layout
{
    /// More have a row each, in a MailRewardsLayout.
    public const int Most = 3;

    readonly Label rewardTitle = null!;
    readonly Rectangle rewards = null!;
    readonly Layout rewardItem = null!;

    MailData? mail;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref mail)) return;
        rewardTitle.Text = MailUtils.GetRewardTitle(mail);
        CreateUtils.Fill(rewards, rewardItem, mail.Rewards);
    }
}
