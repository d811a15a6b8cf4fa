namespace Hollyrest;

/// Tells that the wheel has already turned today, with a countdown to the next one. The popup closes by itself when the countdown ends.
public class GiftingWheelSpunPopup : Panel
{
    readonly CountdownLayout countdownLayout = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        countdownLayout.Clear();
        countdownLayout.OnCountdownEnded += CloseOnceOnTop;
        countdownLayout.SetData(Engine.Get<GiftingManager>()?.RefreshWheelSpinTime ?? 0);
    }

    public override void Clear()
    {
        base.Clear();
        countdownLayout.Clear();
    }
}
