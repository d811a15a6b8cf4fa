namespace Hollyrest;

/// Fades a garden of a voting pair in and out.
public class VoteLayoutAnimation : Component
{
    const float StartScale = 0.75f, Seconds = 0.6f;

    CanvasGroup LayoutCanvasGroup => field ??= Object.GetOrAdd<CanvasGroup>();

    public void SetInitialState() => (LayoutCanvasGroup.Alpha, Object.LocalScale) = (0, new(StartScale));

    public Sequence AnimateIn() => new Sequence()
        .Insert(0, LayoutCanvasGroup.FadeTo(1, Seconds))
        .Insert(0, Object.ScaleTo(1, Seconds).Ease(Ease.OutBack));

    public Sequence AnimateOut() => new Sequence().Insert(0, LayoutCanvasGroup.FadeTo(0, Seconds));
}
