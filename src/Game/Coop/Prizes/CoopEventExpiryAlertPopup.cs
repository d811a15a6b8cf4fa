namespace Hollyrest;

/// Popup that warns the player shortly before the event ends.
public class CoopEventExpiryAlertPopup : Panel<CoopData>
{
    readonly CoopPopupHeader coopHeader = null!;
    readonly Label timeLabel = null!;
    readonly CoopCountdownLayout countdownLayout = null!;

    public override void OnCreate() => this.Listen(GameEvent.OnCoopEventEnded, OnClosePressed, whileEnabled: true);

    protected override void Take(CoopData coop)
    {
        coopHeader.SetData(coop);
        countdownLayout.SetData(coop.EndTime);
        timeLabel.Text = string.Format(StringConstants.Coop.EventWillBeOver, coop.CMSData?.Name);
    }

    public override void Clear()
    {
        base.Clear();
        coopHeader.Clear();
        countdownLayout.Clear();
    }
}
