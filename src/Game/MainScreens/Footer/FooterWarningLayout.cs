namespace Hollyrest;

/// Toast above the lower edge that disappears by itself. A new message replaces the one that is shown.
public class FooterWarningLayout : Layout
{
    const float RiseHeight = 40;

    readonly Label label = null!;
    readonly CanvasGroup bubble = null!;

    Sequence? showing;

    /// Seconds.
    public float Duration { get; set; } = 2.5f;

    public override void OnCreate() => Clear();

    /// Null or an empty text hides the current message.
    public override void SetData(object? data)
    {
        Clear();
        base.SetData(data);
        if (data is not string { Length: > 0 } message) return;
        label.Text = message;
        showing = new Sequence()
            .Append(bubble.FadeTo(1, GameConstants.Anim.DefaultDuration))
            .Join(bubble.SlideTo(new(0, 0), GameConstants.Anim.DefaultDuration).Ease(Ease.OutCubic))
            .AppendWait(Duration)
            .Append(bubble.FadeTo(0, GameConstants.Anim.DefaultDuration))
            .Join(bubble.SlideTo(new(0, -RiseHeight), GameConstants.Anim.DefaultDuration).Ease(Ease.InCubic));
    }

    public override void Clear()
    {
        base.Clear();
        TweenUtils.SafeKill(showing);
        (bubble.Alpha, bubble.Rectangle.AnchoredPosition) = (0, new(0, -RiseHeight));
    }
}
