namespace Hollyrest;

/// Gestures on a toast: a tap opens the achievements, a held finger keeps the toast visible, and a flick upwards dismisses it. Only the first gesture counts.
public class ProgressToasterTouchController : Component
{
    readonly ToggleAlpha selectedGraphics = null!;

    bool isPressed, isGestureFinished;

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
        (isPressed, isGestureFinished) = (false, false);
        selectedGraphics.Set(false);
    }

    void Press()
    {
        if (isPressed || isGestureFinished) return;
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
        if (!isPressed || isGestureFinished) return false;
        isGestureFinished = true;
        Animation.Expand();
        selectedGraphics.Play(false);
        return true;
    }
}
