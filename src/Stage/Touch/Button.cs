using System.Numerics;

namespace Stage;

/// Calls Pressed when it is clicked. Under the mouse it comes a little closer, and while held it gives way and darkens.
[Kept]
public class Button : Control, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IMouseLook
{
    const double EaseSeconds = 0.12;
    const float HoveredScale = 1.02f;

    Vector3 restingScale, shownScale;
    Tween? easing;
    HeldGround? ground;
    long lastPress = -1;
    bool isHovered;

    public Action? Pressed { get; set; }

    /// Whoever listens hears of it before anything has happened.
    public event Action? Pressing;

    /// Size while held, as a part of the usual size; 1 keeps the button still.
    public float HeldScale { get; set; } = 0.97f;

    /// One that keeps still doesn't look like a button, whatever it does.
    bool IsStill => HeldScale == 1;

    public MouseLook Look => CanReact && !IsStill ? MouseLook.Hand : MouseLook.Arrow;

    public override void OnDisable()
    {
        isHovered = false;
        ground?.LetGo();
        if (easing is null) return;
        if (Object.LocalScale == shownScale) Object.LocalScale = restingScale;
        GiveUp();
    }

    public void OnPointerEnter(PointerEvent e)
    {
        if (!e.IsMouse || e.IsDown || !CanReact || IsStill) return;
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
        if (!CanReact || IsStill) return;
        EaseTo(HeldScale);
        (ground ??= new(this)).Show(true);
    }

    public void OnPointerUp(PointerEvent e) => Rest();

    public void OnPointerClick(PointerEvent e)
    {
        // A slow frame must not buy twice.
        if (!CanReact || lastPress == Loop.Frame) return;
        lastPress = Loop.Frame;
        Press();
    }

    /// Does what a click does.
    public virtual void Press()
    {
        Pressing?.Invoke();
        Pressed?.Invoke();
    }

    void Rest()
    {
        ground?.Show(false);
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

    /// Somebody else may size the button, too, and has the last word.
    void Show(Vector3 scale)
    {
        if (Object.LocalScale == shownScale) Object.LocalScale = shownScale = scale;
        else GiveUp();
    }

    void GiveUp()
    {
        easing?.Kill();
        easing = null;
    }
}
