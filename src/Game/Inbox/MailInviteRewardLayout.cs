using System.Numerics;

namespace Hollyrest;

/// Card that shows the rewards of a letter side by side.
public class MailInviteRewardLayout : Layout<MailData>
{
    /// Maximum number of rewards. Letters with more use a MailRewardsLayout.
    public const int MaxRewards = 3;

    const float TitleHeight = 48, TitleMargins = 64;

    readonly Label rewardTitle = null!;
    readonly Rectangle rewards = null!;
    readonly Layout rewardItem = null!;

    public override void OnCreate() => this.Listen(UIEvent.OnBeginInboxClaimAnimation, Pop, whileEnabled: true);

    /// Animates the rewards when they have been claimed.
    void Pop()
    {
        foreach (var (i, reward) in rewards.Object.Children.Index()) reward.Get<MailRewardCard>()!.Pop(i * MailRewardsLayout.RewardDelay);
    }

    /// A long title has several lines.
    public override Vector2 GetSize(Vector2 container, object? data)
    {
        if (data is not MailData mail) return GetSize();
        rewardTitle.Text = MailUtils.GetRewardTitle(mail);
        return GetSize() + new Vector2(0, MathF.Max(0, rewardTitle.HeightFor(container.X - TitleMargins) - TitleHeight));
    }

    protected override void Take(MailData mail)
    {
        rewardTitle.Text = MailUtils.GetRewardTitle(mail);
        rewardTitle.Rectangle.Height = MathF.Max(TitleHeight, rewardTitle.PreferredHeight);
        CreateUtils.Fill(rewards, rewardItem, mail.Rewards);
    }
}
