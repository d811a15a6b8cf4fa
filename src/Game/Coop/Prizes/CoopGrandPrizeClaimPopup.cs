namespace Hollyrest;

/// Popup for the grand prize, which the player gets once all teams are complete.
public class CoopGrandPrizeClaimPopup : Panel
{
    readonly CoopPopupHeader coopHeader = null!;
    readonly Label nameLabel = null!, subtitleLabel = null!;
    readonly CoopRewardsLayout rewardsLayout = null!;
    readonly RewardPicture prize = null!;
    readonly SceneObject sides = null!;

    CoopData? coop;

    public override void OnEnable() => EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);

    /// Takes the event, or else the current one.
    public override void SetData(object? data)
    {
        base.SetData(data);
        coop = data as CoopData ?? GlobalData.CoopData;
        if (coop?.CMSData is not { } row) return;
        coopHeader.SetData(coop);
        rewardsLayout.SetData(row);
        prize.SetData(row.GrandPrize.FirstOrDefault());
        nameLabel.Text = row.Name;
        subtitleLabel.Text = GetSubtitle(coop, row);
    }

    static string GetSubtitle(CoopData coop, CoopCMSData row) => SafeSet.Format(StringConstants.Coop.HeresYourReward,
        "goalCount", $"{coop.MaxCount}", "goalNamePlural", row.GoalNamePlural ?? "") ?? "";

    /// In a wide window, the edges of the centred header fade into the background.
    public override void Refresh()
    {
        base.Refresh();
        sides.ActiveSelf = Rectangle.Width > sides.Rectangle!.Width;
    }

    public void OnClaimPressed()
    {
        foreach (var reward in rewardsLayout.Rewards.Where(static one => !one.IsItemReward).ToList()) _ = reward.AnimateReward();
        OnClosePressed();
    }

    public override bool OnBackPressed()
    {
        OnClaimPressed();
        return true;
    }

    public override void Clear()
    {
        base.Clear();
        coopHeader.Clear();
        prize.Clear();
        rewardsLayout.Clear();
    }
}
