using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things that an achievement brings.
public class AchievementRewardLayout : Layout<LineItem>
{
    readonly ImageLoader image = null!;
    readonly SceneObject amount = null!;
    readonly Label amountText = null!;
    readonly SeedPackBoxBadge seedPackBoxBadge = null!;

    protected override void Take(LineItem reward)
    {
        image.SetData(LineItemUtils.UpdateVisualReward(reward).GetHeapImage());
        amount.ActiveSelf = reward.c > 1;
        amountText.Text = TextFormat.CurrencyFormat(reward.c);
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
