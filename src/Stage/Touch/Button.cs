using System.Numerics;

namespace Stage;

/// Calls Pressed when it is clicked. While held it gives way a little.
[Kept]
public class Button : Control, IPointerDown, IPointerUp, IPointerClick
{
    const double EaseSeconds = 0.12;

    Vector3 restingScale;
    Tween? easing;
    long lastPress = -1;

    public Action? Pressed { get; set; }

    /// Size while held, as a part of the usual size; 1 keeps the button still.
    public float HeldScale { get; set; } = 0.96f;

    /// Two clicks within one frame count as one unless this is set: a slow frame must not buy twice.
    public bool TakesEveryClick { get; set; }

    public override void OnDisable()
    {
        if (easing is null) return;
        easing.Kill();
        easing = null;
        Object.LocalScale = restingScale;
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (!CanReact || HeldScale == 1) return;
        if (easing is null) restingScale = Object.LocalScale;
        EaseTo(HeldScale);
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (easing is not null) EaseTo(1).Then(() => easing = null);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!CanReact || (lastPress == Loop.Frame && !TakesEveryClick)) return;
        lastPress = Loop.Frame;
        Press();
    }

    /// Does what a click does.
    public virtual void Press() => Pressed?.Invoke();

    Tween EaseTo(float scale)
    {
        easing?.Kill();
        return easing = Object.ScaleTo(restingScale * scale, EaseSeconds).Unscaled();
    }
}
