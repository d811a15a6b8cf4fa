namespace Hollyrest;

/// Popup that explains the grand prize and how to win it.
public class CoopGrandPrizeInfoPopup : Panel
{
    readonly CoopPopupHeader coopHeader = null!;
    readonly CoopGroup coopGroup = null!;
    readonly CoopRewardsLayout rewardsLayout = null!;
    readonly Label infoLabel = null!;

    /// Takes the event, or else the current one.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if ((data as CoopData ?? GlobalData.CoopData) is not { CMSData: { } row } coop) return;
        coopHeader.SetData(coop);
        coopGroup.SetData(coop);
        rewardsLayout.SetData(row);
        infoLabel.Text = SafeSet.Format(StringConstants.Coop.GrandPrizeInfo,
            "goalName", TextFormat.ToLowerNoun(row.GoalNamePlural) ?? "", "goalCount", $"{coop.MaxCount}") ?? "";
    }

    public override void Clear()
    {
        base.Clear();
        coopHeader.Clear();
        coopGroup.Clear();
        rewardsLayout.Clear();
    }
}
