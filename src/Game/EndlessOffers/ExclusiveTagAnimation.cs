using System.Numerics;

namespace Hollyrest;

/// Marks an exclusive item with a star, which opens into a label for a moment.
public class ExclusiveTagAnimation : Component
{
    const double Delay = 1, FadeSeconds = 0.2, ScaleSeconds = 0.5, OpenSeconds = 0.5;

    readonly CanvasGroup icon = null!, pill = null!;

    Sequence? sequence;

    public void Show(bool isThere)
    {
        TweenUtils.SafeKill(sequence);
        (icon.Alpha, pill.Alpha) = (isThere ? 1 : 0, 0);
    }

    public void Play() => sequence = new Sequence().With(this).Insert(Delay, Turn(opens: true)).Insert(Delay + ScaleSeconds + OpenSeconds, Turn(opens: false));

    Sequence Turn(bool opens)
    {
        double fadeAt = opens ? 0 : ScaleSeconds;
        return new Sequence()
            .Insert(0, () =>
            {
                // Z-order: the label has to be drawn above the rewards beside it.
                pill.Object.SetParent(Object.Parent, keepWorldPlace: true);
                pill.Object.LocalScale = new(opens ? 0 : 1, 1, 1);
            })
            .Insert(0, pill.Object.ScaleTo(new Vector3(opens ? 1 : 0, 1, 1), ScaleSeconds).Ease(Ease.InOutQuint))
            .Insert(fadeAt, icon.FadeTo(opens ? 0 : 1, FadeSeconds)).Insert(fadeAt, pill.FadeTo(opens ? 1 : 0, FadeSeconds));
    }
}
