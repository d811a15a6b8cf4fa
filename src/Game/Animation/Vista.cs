namespace Hollyrest;

/// A popup that is as high as the window. It is no larger than the screens below it, and fades in: nothing so large should jump at anybody.
public class Vista : Component, IPopupAnimation
{
    const double FadeSeconds = 0.35;

    CanvasGroup Group => Object.GetOrAdd<CanvasGroup>();

    /// In a wide window it is no wider than a screen, unless its scene has enough to show.
    public bool Fills { get; set; }

    public override void OnUpdate()
    {
        if (!Fills) ScreenFrame.Limit(Rectangle);
    }

    public Sequence? GetOpenTween()
    {
        Group.Alpha = 0;
        return new Sequence().Insert(0, Group.FadeTo(1, FadeSeconds));
    }

    public Sequence? GetCloseTween() => new Sequence().Insert(0, Group.FadeTo(0, FadeSeconds));
}
