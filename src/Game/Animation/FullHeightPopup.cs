namespace Hollyrest;

/// Animation of a popup that is as high as the window: it fades instead of scaling, because something so large would jump at the player. The popup is no wider
/// than the screens below it, unless IsFullWidth is set.
public class FullHeightPopup : Component, IPopupAnimation
{
    const double FadeSeconds = 0.35;

    CanvasGroup Group => Object.GetOrAdd<CanvasGroup>();

    /// Whether the popup may be wider than a screen in a wide window.
    public bool IsFullWidth { get; set; }

    public override void OnUpdate()
    {
        if (!IsFullWidth) ScreenFrame.Limit(Rectangle);
    }

    public Sequence? GetOpenTween()
    {
        Group.Alpha = 0;
        return new Sequence().Insert(0, Group.FadeTo(1, FadeSeconds));
    }

    public Sequence? GetCloseTween() => new Sequence().Insert(0, Group.FadeTo(0, FadeSeconds));
}
