namespace Hollyrest;

/// Shows its tooltip for some seconds whenever it receives data.
public class TimedTooltipPopup : Layout
{
    readonly TooltipPopup tooltipPopup = null!;

    /// Seconds.
    public float Duration { get; set; } = 5;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is null) return;
        StopRoutines();
        Object.ActiveSelf = true;
        tooltipPopup.OnForceClose = Clear;
        tooltipPopup.SetActive(true);
        tooltipPopup.SetData(data);
        Run(tooltipPopup.SetAlpha(Duration));
    }

    public override void Clear()
    {
        base.Clear();
        StopRoutines();
        Object.ActiveSelf = false;
    }
}
