namespace Hollyrest;

/// A switch whose knob slides over while the ground takes the colour of its new state.
public class PillToggle : Toggle
{
    readonly ToggleTransformAnim transformAnim = null!;
    readonly ToggleColorAnim colorAnim = null!;

    /// The frame in which the toggle was last enabled. Null before the first time, while a new copy still lacks its parts.
    long? enabledFrame;

    public override void OnEnable()
    {
        base.OnEnable();
        enabledFrame = Loop.Frame;
    }

    /// Changes the state without an animation, for a toggle that is reused for another setting.
    public void Set(bool value)
    {
        IsOn = value;
        if (enabledFrame is not null) Show(isMoving: false);
    }

    /// Not animated right after the toggle was enabled, since its state hasn't changed then.
    protected override void ShowMark()
    {
        if (enabledFrame is { } first) Show(isMoving: Object.IsActive && Loop.Frame > first + 1);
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
