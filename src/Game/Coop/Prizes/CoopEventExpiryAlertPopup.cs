namespace Hollyrest;

/// There is little time left.
public class CoopEventExpiryAlertPopup : Panel
{
    readonly CoopPopupHeader coopHeader = null!;
    readonly Label timeLabel = null!;
    readonly CoopCountdownLayout countdownLayout = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not CoopData coop) return;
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
