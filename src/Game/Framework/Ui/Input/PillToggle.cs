namespace Hollyrest;

/// A switch whose knob slides over while the ground takes the colour of its new state.
public class PillToggle : Toggle
{
    readonly ToggleTransformAnim transformAnim = null!;
    readonly ToggleColorAnim colorAnim = null!;

    /// The frame in which it came into sight. Until then a copy lacks its parts.
    long? began;

    public override void OnEnable()
    {
        base.OnEnable();
        began = Loop.Frame;
    }

    /// At once, where it shows something else from now on.
    public void Set(bool value)
    {
        IsOn = value;
        if (began is not null) Show(isMoving: false);
    }

    /// What it says as it comes has been so before.
    protected override void ShowMark()
    {
        if (began is { } first) Show(isMoving: Object.IsActive && Loop.Frame > first + 1);
    }

    void Show(bool isMoving)
    {
        foreach (var one in (ToggleAnimation[])[transformAnim, colorAnim])
        {
            TweenUtils.SafeKill(one.Sequence);
            if (isMoving) one.Play(IsOn);
            else one.Set(IsOn);
        }
    }
}
