using System.Numerics;

namespace Stage;

/// Calls Pressed when it is clicked. While held it gives way a little.
[Kept]
public class Button : Control, IPointerDown, IPointerUp, IPointerClick
{
    const float EaseSeconds = 0.08f;

    Vector3 restingScale;
    float give;
    bool held, easing;
    long lastPress = -1;

    public Action? Pressed { get; set; }

    /// Size while held, as a part of the usual size; 1 keeps the button still.
    public float HeldScale { get; set; } = 0.96f;

    /// Two clicks within one frame count as one unless this is set: a slow frame must not buy twice.
    public bool TakesEveryClick { get; set; }

    public override void OnDisable()
    {
        if (easing) Object.LocalScale = restingScale;
        (held, easing, give) = (false, false, 0);
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (!CanReact) return;
        held = true;
        if (easing || HeldScale == 1) return;
        restingScale = Object.LocalScale;
        easing = true;
        Run(Ease());
    }

    public void OnPointerUp(PointerEvent e) => held = false;

    public void OnPointerClick(PointerEvent e)
    {
        if (!CanReact || (lastPress == Loop.Frame && !TakesEveryClick)) return;
        lastPress = Loop.Frame;
        Press();
    }

    /// Does what a click does.
    public virtual void Press() => Pressed?.Invoke();

    System.Collections.IEnumerator Ease()
    {
        do
        {
            yield return null;
            give = Math.Clamp(give + (held ? 1 : -1) * Loop.UnscaledDelta / EaseSeconds, 0, 1);
            Object.LocalScale = restingScale * float.Lerp(1, HeldScale, give * (2 - give));
        }
        while (held || give > 0);
        easing = false;
    }
}
