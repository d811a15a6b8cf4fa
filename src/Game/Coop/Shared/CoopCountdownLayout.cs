namespace Hollyrest;

/// Countdown to the end of the event, highlighted in the last minutes. In the design view it shows only then.
public class CoopCountdownLayout : Layout
{
    readonly CountdownLayout countdownLayout = null!;
    readonly ToggleAlpha toggleAlpha = null!;

    long endTime;

    public bool ShowAlert => endTime - 60 * GameConstants.Configs.Coop.ExpiryTimeAlertMin < Time.Now && Time.Now < endTime;

    static bool IsDesigning => CanvasManager.Instance?.IsTopScreen<DesignScreen>() == true;

    /// Takes the end time in Unix seconds.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is null || !SafeSet.CheckType(data, out endTime)) return;
        countdownLayout.SetData(endTime);
        toggleAlpha.Set(ShowAlert);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (toggleAlpha.IsOpen != ShowAlert) toggleAlpha.Play(ShowAlert);
        if (IsDesigning) countdownLayout.SetActive(ShowAlert);
    }

    public override void Clear()
    {
        base.Clear();
        countdownLayout.Clear();
        endTime = 0;
    }
}
