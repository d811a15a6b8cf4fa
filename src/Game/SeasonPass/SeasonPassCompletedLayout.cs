namespace Hollyrest;

/// Below the last step, once everything was taken: how long the next pass will be.
public class SeasonPassCompletedLayout : Layout<SeasonPassData>
{
    readonly SeasonPassGroup seasonPassGroup = null!;
    readonly Label bodyLabel = null!;
    readonly ToggleAlpha alphaAnim = null!;
    readonly ToggleRectTransformAnim transformAnim = null!;

    public override void OnCreate() => seasonPassGroup.TimerString = StringConstants.SeasonPass.CompletedTime;

    protected override void Take(SeasonPassData seasonPass)
    {
        // Nobody is new for a second time.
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
