namespace Hollyrest;

/// Explains season passes when the player opens one for the first time.
public class SeasonPassTutorialPopup : Panel<SeasonPassData>
{
    readonly SeasonPassGroup seasonPassGroup = null!, blurredImageGroup = null!;
    readonly SeasonPassShinyButton seasonPassShinyButton = null!;
    readonly Label activateLabel = null!;

    protected override void Take(SeasonPassData seasonPass)
    {
        seasonPassGroup.SetData(seasonPass);
        blurredImageGroup.SetData(seasonPass);
        seasonPassShinyButton.SetData(seasonPass);
        activateLabel.Text = seasonPass.IsNewUserPass
            ? StringConstants.SeasonPass.TutorialPopupMessageNewUser
            : StringConstants.SeasonPass.TutorialPopupMessage;
    }

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(UIEvent.OnSeasonPassTutorialPopupClosed);
    }

    public override void Clear()
    {
        base.Clear();
        seasonPassGroup.Clear();
        blurredImageGroup.Clear();
    }
}
