using Tollmere.Transactions;

namespace Hollyrest;

/// A row of a letter's MailRewardsLayout: one reward, with its name and count.
public class MailRewardItem : Layout<LineItem>
{
    readonly RewardPicture picture = null!;
    readonly Label nameLabel = null!, countLabel = null!;
    readonly BasicScaleAnimation countPop = null!;

    /// The count of an item appears when it is claimed; that of a currency always shows.
    readonly CanvasGroup countGroup = null!;

    public override void OnCreate() => this.Listen(UIEvent.OnBeginInboxClaimAnimation, Pop, whileEnabled: true);

    /// Animates the count when the rewards have been claimed, row by row.
    void Pop()
    {
        float delay = Object.SiblingIndex * MailRewardsLayout.RewardDelay;
        new Sequence().With(this).Insert(delay, () => countGroup.Alpha = 1);
        countPop.Play(delay);
    }

    protected override void Take(LineItem reward)
    {
        picture.SetData(reward);
        nameLabel.Text = TextFormat.ToRewardName(reward);
        countGroup.Alpha = reward.IsCurrency() ? 1 : 0;
        countLabel.Text = $"+{TextFormat.CurrencyFormatLong(reward.c)}";
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
