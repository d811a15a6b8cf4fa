using Tollmere.Transactions;

namespace Hollyrest;

/// One level of a team: the tokens that it takes, its reward, and a check mark once that is claimed.
public class CoopProgressRewardInfoButton : Layout<CoopProgressRewardInfoButton.Data>
{
    public new sealed record Data(int Level, int Required, bool IsClaimed, LineItem Reward, Color TeamColor);

    readonly Label levelLabel = null!, requirementLabel = null!, checkmark = null!;
    readonly ItemInfoButton itemInfoButton = null!;
    readonly CurrencyInfoButton currencyInfoButton = null!;
    readonly SeedPackBoxInfoButton seedPackBoxInfoButton = null!;

    protected override void Take(Data level)
    {
        levelLabel.Text = string.Format(StringConstants.Coop.Level, level.Level);
        requirementLabel.Text = $"{GlobalData.CoopData?.CurrencyIcon} {level.Required}";
        checkmark.SetActive(level.IsClaimed);
        checkmark.Text = level.IsClaimed ? GameConstants.Icons.checkmark : "";
        if (level.IsClaimed) requirementLabel.Color = checkmark.Color = level.TeamColor;
        var reward = level.Reward;
        itemInfoButton.SetActive(reward.IsItem());
        currencyInfoButton.SetActive(reward.IsCurrency());
        seedPackBoxInfoButton.SetActive(reward.IsSeedPackBox());
        if (reward.IsItem()) itemInfoButton.SetData(GlobalData.GameData?.Items[reward.id]);
        else if (reward.IsCurrency()) currencyInfoButton.SetData(reward);
        else if (reward.IsSeedPackBox()) seedPackBoxInfoButton.SetData(reward);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (seedPackBoxInfoButton.Object.ActiveSelf) seedPackBoxInfoButton.Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        itemInfoButton.Clear();
        currencyInfoButton.Clear();
        seedPackBoxInfoButton.Clear();
    }
}
