namespace Hollyrest;

/// Button that slides in from below while the feed contains a series, and scrolls to it.
public class SeriesAvailableButton : Layout
{
    readonly Rectangle root = null!;
    readonly Label text = null!;

    SeriesData? series;
    Tween? slide;

    public float StartingPosition { get; set; }
    public float TargetPosition { get; set; }
    public float Duration { get; set; }
    public float Delay { get; set; }

    public Action? Pressed { get; set; }

    /// Whether there is a series to scroll to, and the button hasn't been pressed yet.
    public bool HasPendingSeries => series is not null;

    public override void SetData(object? data)
    {
        slide?.Kill();
        root.Object.ActiveSelf = false;
        base.SetData(data);
        if (!CheckData(data, ref series)) return;
        text.Text = SafeSet.Format(StringConstants.Series.SeriesAvailable, "name", series.Name);
        root.AnchoredPosition = root.AnchoredPosition with { Y = StartingPosition };
    }

    public void Show()
    {
        if (!HasPendingSeries) return;
        slide?.Kill();
        slide = root.Object.SlideToY(TargetPosition, Duration).Ease(Ease.OutQuint).Delay(Delay).OnStart(() => root.Object.ActiveSelf = true).With(this);
    }

    public void Hide()
    {
        if (!HasPendingSeries) return;
        series = null;
        slide?.Kill();
        slide = root.Object.SlideToY(StartingPosition, Duration).Ease(Ease.OutQuint).Then(() => root.Object.ActiveSelf = false).With(this);
    }

    public void GoToSeriesChallenge()
    {
        Hide();
        Pressed?.Invoke();
    }
}
