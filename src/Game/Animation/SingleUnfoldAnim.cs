namespace Hollyrest;

/// Lets what it stands in take its room in a column and appear, or fold and leave.
public class SingleUnfoldAnim : SingleAnimation
{
    public bool Folds { get; set; }

    /// At least what it takes.
    public float Height { get; set; } = 100;

    /// Between it and the next one. That goes, too.
    public float Gap { get; set; }

    CanvasGroup Light => Object.Parent!.Get<CanvasGroup>()!;

    /// From 0 for folded to 1.
    protected override void OnSet(float delta)
    {
        Light.Alpha = delta;
        var sizing = Object.Parent!.Get<Sizing>()!;
        sizing.MinHeight = -Gap;
        sizing.MaxHeight = delta < 1 ? float.Lerp(-Gap, Height, delta) : null;
    }

    protected override void OnPlay(Sequence sequence) => sequence.Append(Tweens.Run(Light.Alpha, Folds ? 0 : 1, Duration, OnSet));
}
