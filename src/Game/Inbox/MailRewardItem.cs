using Tollmere.Transactions;

namespace Hollyrest;

/// One of many presents in a letter: what it is, and how many.
public class MailRewardItem : Layout<LineItem>
{
    readonly RewardPicture picture = null!;
    readonly Label nameLabel = null!, countLabel = null!;
    readonly BasicScaleAnimation countPop = null!;

    public override void OnCreate() => this.Listen(UIEvent.OnBeginInboxClaimAnimation, Pop, whileEnabled: true);

    /// One row after the other.
    void Pop() => countPop.Play(Object.SiblingIndex * MailRewardsLayout.SecondsApart);

    protected override void Take(LineItem reward)
    {
        picture.SetData(reward);
        nameLabel.Text = TextFormat.ToRewardName(reward);
        countLabel.Text = $"+{TextFormat.CurrencyFormatLong(reward.c)}";
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
