namespace Hollyrest;

/// The bar is full, but the wheel has turned today. It goes by itself as soon as another one can start.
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
