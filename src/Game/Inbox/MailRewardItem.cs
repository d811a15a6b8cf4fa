using Tollmere.Transactions;

namespace Hollyrest;

/// One of many presents in a letter: what it is, and how many.
public class MailRewardItem : Layout
{
    readonly RewardPicture picture = null!;
    readonly Label nameLabel = null!, countLabel = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not LineItem reward) return;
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
