namespace Hollyrest;

/// How a garden that is to be judged comes and goes.
public class VoteLayoutAnimation : Component
{
    const float StartScale = 0.75f, InSeconds = 0.45f, OutSeconds = 0.2f;

    CanvasGroup LayoutCanvasGroup => field ??= Object.GetOrAdd<CanvasGroup>();

    public void SetInitialState() => (LayoutCanvasGroup.Alpha, Object.LocalScale) = (0, new(StartScale));

    public Sequence AnimateIn() => new Sequence()
        .Insert(0, LayoutCanvasGroup.FadeTo(1, InSeconds))
        .Insert(0, Object.ScaleTo(1, InSeconds).Ease(Ease.OutBack));

    public Sequence AnimateOut() => new Sequence().Insert(0, LayoutCanvasGroup.FadeTo(0, OutSeconds));
}
