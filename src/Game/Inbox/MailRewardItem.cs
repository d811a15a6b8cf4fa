using Tollmere.Transactions;

namespace Hollyrest;

/// One of many presents in a letter: what it is, and how many.
public class MailRewardItem : Layout<LineItem>
{
    readonly RewardPicture picture = null!;
    readonly Label nameLabel = null!, countLabel = null!;
    readonly BasicScaleAnimation countPop = null!;

    /// Of a thing, the count comes as it becomes the player's.
    readonly CanvasGroup countGroup = null!;

    public override void OnCreate() => this.Listen(UIEvent.OnBeginInboxClaimAnimation, Pop, whileEnabled: true);

    /// One row after the other.
    void Pop()
    {
        float delay = Object.SiblingIndex * MailRewardsLayout.SecondsApart;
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
