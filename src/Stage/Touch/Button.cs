using System.Numerics;

namespace Stage;

/// Calls Pressed when it is clicked. It grows a little under the mouse, and shrinks and darkens while held.
[KeptInCopies]
public class Button : Control, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IHasCursor
{
    const double EaseSeconds = 0.12;
    const float HoveredScale = 1.02f;

    Vector3 restingScale, shownScale;
    Tween? easing;
    PressEffect? pressEffect;
    long lastPressFrame = -1;
    bool isHovered;

    public Action? Pressed { get; set; }

    /// Raised before Pressed is called.
    public event Action? Pressing;

    /// Size while held, as a part of the usual size; 1 keeps the button still.
    public float HeldScale { get; set; } = 0.97f;

    /// Without the press animation, the control doesn't look like a button, and has no hover effect either.
    bool IsAnimationDisabled => HeldScale == 1;

    public CursorShape Look => CanReact && !IsAnimationDisabled ? CursorShape.Hand : CursorShape.Arrow;

    public override void OnDisable()
    {
        isHovered = false;
        pressEffect?.Cancel();
        if (easing is null) return;
        if (Object.LocalScale == shownScale) Object.LocalScale = restingScale;
        StopScaling();
    }

    public void OnPointerEnter(PointerEvent e)
    {
        if (!e.IsMouse || e.IsDown || !CanReact || IsAnimationDisabled) return;
        isHovered = true;
        EaseTo(HoveredScale);
    }

    public void OnPointerExit(PointerEvent e)
    {
        isHovered = false;
        if (!e.IsDown) Rest();
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (!CanReact || IsAnimationDisabled) return;
        EaseTo(HeldScale);
        (pressEffect ??= new(this)).Show(true);
    }

    public void OnPointerUp(PointerEvent e) => Rest();

    public void OnPointerClick(PointerEvent e)
    {
        // Double click: on a slow frame, two clicks must not buy something twice.
        if (!CanReact || lastPressFrame == Loop.Frame) return;
        lastPressFrame = Loop.Frame;
        Press();
    }

    public virtual void Press()
    {
        Pressing?.Invoke();
        Pressed?.Invoke();
    }

    void Rest()
    {
        pressEffect?.Show(false);
        if (easing is null) return;
        if (isHovered) EaseTo(HoveredScale);
        else EaseTo(1).Then(() => easing = null);
    }

    Tween EaseTo(float scale)
    {
        if (easing is null || Object.LocalScale != shownScale) restingScale = shownScale = Object.LocalScale;
        easing?.Kill();
        return easing = Tweens.To(() => shownScale, Show, restingScale * scale, EaseSeconds).With(this).Unscaled();
    }

    /// Competing animation: if something else has changed the scale meanwhile, the button stops its own.
    void Show(Vector3 scale)
    {
        if (Object.LocalScale == shownScale) Object.LocalScale = shownScale = scale;
        else StopScaling();
    }

    void StopScaling()
    {
        easing?.Kill();
        easing = null;
    }
}
