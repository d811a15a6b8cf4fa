namespace Hollyrest;

/// Expands and fades in its parent within a column, or collapses and fades it out.
public class SingleUnfoldAnim : SingleAnimation
{
    public bool IsCollapsing { get; set; }

    /// Height limit at the end of the expansion. It has to be at least the parent's natural height.
    public float Height { get; set; } = 100;

    /// Spacing between the parent and the next element of the column, which collapses as well.
    public float Gap { get; set; }

    CanvasGroup Light => Object.Parent!.Get<CanvasGroup>()!;

    /// 0 is collapsed, 1 is expanded.
    protected override void OnSet(float delta)
    {
        Light.Alpha = delta;
        var sizing = Object.Parent!.Get<Sizing>()!;
        sizing.MinHeight = -Gap;
        sizing.MaxHeight = delta < 1 ? float.Lerp(-Gap, Height, delta) : null;
    }

    protected override void OnPlay(Sequence sequence) => sequence.Append(Tweens.Run(Light.Alpha, IsCollapsing ? 0 : 1, Duration, OnSet));
}
