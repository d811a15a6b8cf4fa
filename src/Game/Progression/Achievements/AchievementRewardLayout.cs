using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things that an achievement brings.
public class AchievementRewardLayout : Layout
{
    readonly RewardPicture picture = null!;
    readonly Label amountText = null!;
    readonly SeedPackBoxBadge seedPackBoxBadge = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not LineItem reward) return;
        picture.SetData(reward);
        TryToSetSeedPackBoxBadge(reward);
        amountText.Text = reward.t == Table.Title ? StringConstants.Achievements.NewTitle : TextFormat.CurrencyFormat(reward.c);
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
        picture.Clear();
    }
}
