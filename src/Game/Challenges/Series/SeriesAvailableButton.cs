namespace Hollyrest;

/// Slides in from below while there is a series to join further down, and leads to it.
public class SeriesAvailableButton : Layout
{
    readonly Rectangle root = null!;
    readonly Label text = null!;

    SeriesData? series;
    Tween? slide;

    /// How far above its place it is to stand.
    float? height;

    public float StartingPosition { get; set; }
    public float TargetPosition { get; set; }
    public float Duration { get; set; }
    public float Delay { get; set; }

    /// Where a press leads.
    public Action? Pressed { get; set; }

    /// It has a series to lead to, and hasn't been hidden.
    public bool IsDue => series is not null;

    public bool LeadsTo(SeriesData? other) => IsDue && series!.Equals(other);

    public override void SetData(object? data)
    {
        slide?.Kill();
        height = null;
        root.Object.ActiveSelf = false;
        base.SetData(data);
        if (!CheckData(data, ref series)) return;
        text.Text = SafeSet.Format(StringConstants.Series.SeriesAvailable, "name", series.Name);
        root.AnchoredPosition = root.AnchoredPosition with { Y = StartingPosition };
    }

    /// It goes there once the height has stayed the same for a moment.
    public void Show(float height)
    {
        if (!IsDue || height == this.height) return;
        this.height = height;
        slide?.Kill();
        slide = root.Object.SlideToY(TargetPosition + height, Duration).Ease(Ease.OutQuint).Delay(Delay).OnStart(() => root.Object.ActiveSelf = true).With(this);
    }

    /// Until it is shown again.
    public void StepAside() => Show(StartingPosition - TargetPosition);

    public void Hide()
    {
        if (!IsDue) return;
        series = null;
        slide?.Kill();
        slide = root.Object.SlideToY(StartingPosition, Duration).Ease(Ease.OutQuint).Then(() => root.Object.ActiveSelf = false).With(this);
    }

    public void GoToSeriesChallenge()
    {
        Pressed?.Invoke();
        Hide();
    }
}
