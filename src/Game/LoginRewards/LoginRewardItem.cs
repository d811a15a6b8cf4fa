using Tollmere.Transactions;

namespace Hollyrest;

/// A day's reward. Days count from 1.
public sealed record LoginRewardItemData(int Day, List<LineItem> Rewards, bool IsComplete);

/// What there is on a day. Of several things it shows the first two.
public class LoginRewardItem : Layout
{
    const int MaxRewardsDisplayed = 2;

    readonly Label bannerText = null!, cost = null!;
    readonly SceneObject checkMark = null!;
    readonly Row subItemContainer = null!;
    readonly RewardPicture subItem = null!;

    LoginRewardItemData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        bannerText.Text = string.Format(StringConstants.LoginRewards.ClaimDay, this.data.Day);
        cost.Text = TextFormat.ToLabel(this.data.Rewards);
        checkMark.ActiveSelf = this.data.IsComplete;
        CreateUtils.Fill(subItemContainer, subItem, this.data.Rewards.Take(MaxRewardsDisplayed));
    }
}
