namespace Hollyrest;

/// Stands below the last step once every reward is claimed, and counts down to the end of the pass.
public class SeasonPassCompletedLayout : Layout<SeasonPassData>
{
    readonly SeasonPassGroup seasonPassGroup = null!;
    readonly Label bodyLabel = null!;
    readonly ToggleAlpha alphaAnim = null!;
    readonly ToggleRectTransformAnim transformAnim = null!;

    public override void OnCreate() => seasonPassGroup.TimerString = StringConstants.SeasonPass.CompletedTime;

    protected override void Take(SeasonPassData seasonPass)
    {
        // The pass for new players has no successor to announce.
        seasonPassGroup.FinishedString = seasonPass.IsNewUserPass ? StringConstants.SeasonPass.PopupTimeHeaderClosed : StringConstants.SeasonPass.CompletedClosed;
        seasonPassGroup.SetData(seasonPass);
        bodyLabel.Text = SafeSet.Format(StringConstants.SeasonPass.CompletedBody, "passName", seasonPass.CMSData.Name)!;
    }

    public override void Refresh()
    {
        base.Refresh();
        Object.ActiveSelf = Shown?.IsCompleted == true;
        if (!Object.ActiveSelf) return;
        alphaAnim.Play(true);
        transformAnim.Play(true);
    }

    public override void Clear()
    {
        base.Clear();
        seasonPassGroup.Clear();
    }
}
