using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A reward of an achievement. During a promotion, the usual amount is greyed out and the promotional one appears above it.
public class AchievementRewardLayout : Layout<AchievementReward>
{
    readonly ImageLoader image = null!;
    readonly SceneObject promotionOverlay = null!;
    readonly Label amountText = null!, promotionText = null!;
    readonly SeedPackBoxBadge seedPackBoxBadge = null!;

    public LineItem Reward => Shown.GrantedReward;

    protected override void Take(AchievementReward data)
    {
        var reward = data.Reward;
        image.SetData(reward.IsDiamonds() ? Images.GetImage(Images.DiamondsId)
            : reward.IsCoins() ? Images.GetImage(Images.CoinsMiniId)
            : LineItemUtils.UpdateVisualReward(reward).GetLineItemImage());
        amountText.Text = reward.IsTitle() ? StringConstants.Achievements.NewTitle : TextFormat.CurrencyFormat(reward.c);
        amountText.Color = Styles.Get<Color>(data.IsPromoted ? "faint" : "ink");
        promotionOverlay.ActiveSelf = data.IsPromoted;
        promotionText.Text = TextFormat.CurrencyFormat(data.PromotionReward.c);
        TryToSetSeedPackBoxBadge(reward);
    }

    void TryToSetSeedPackBoxBadge(LineItem reward)
    {
        var box = reward.IsSeedPackBox() ? GlobalData.GameData?.SeedPackBoxes[reward.id] : null;
        seedPackBoxBadge.SetActive(box is not null);
        if (box is not null) seedPackBoxBadge.SetData(box);
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
