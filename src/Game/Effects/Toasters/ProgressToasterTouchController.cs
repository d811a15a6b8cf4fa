namespace Hollyrest;

/// Gestures on a toast: a tap opens the achievements, a held finger keeps the toast visible, and a flick upwards dismisses it. Only the first gesture counts.
public class ProgressToasterTouchController : Component
{
    readonly ToggleAlpha selectedGraphics = null!;

    bool isPressed, isOver;

    public Action? OnPressed { get; set; }

    ProgressToasterAnimation Animation => Get<ProgressToasterAnimation>()!;

    public override void OnCreate()
    {
        var touch = Object.GetOrAdd<TouchController>();
        touch.PointerDown += _ => Press();
        touch.PointerUp += _ => Tap();
        touch.BeginDrag += Flick;
    }

    public void ResetSelection()
    {
        (isPressed, isOver) = (false, false);
        selectedGraphics.Set(false);
    }

    void Press()
    {
        if (isPressed || isOver) return;
        isPressed = true;
        Animation.StopAnimating();
        Animation.Shrink();
        selectedGraphics.Play(true);
    }

    void Tap()
    {
        if (!Release()) return;
        OnPressed?.Invoke();
        Animation.FadeAway();
    }

    void Flick(PointerEvent drag)
    {
        if (!Release()) return;
        if (drag.Delta.Y > 0) Animation.HideToaster();
        else Animation.ContinueAnimating();
    }

    bool Release()
    {
        if (!isPressed || isOver) return false;
        isOver = true;
        Animation.Expand();
        selectedGraphics.Play(false);
        return true;
    }
}
