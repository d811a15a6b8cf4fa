namespace Hollyrest;

/// A switch whose knob slides over while the ground takes the colour of its new state.
public class PillToggle : Toggle
{
    readonly ToggleTransformAnim transformAnim = null!;
    readonly ToggleColorAnim colorAnim = null!;

    long cameInto;

    public override void OnEnable()
    {
        base.OnEnable();
        cameInto = Loop.Frame;
    }

    /// What it says as it comes into sight has been so before.
    protected override void ShowMark()
    {
        bool isSeen = Object.IsActive && Loop.Frame > cameInto + 1;
        foreach (var one in (ToggleAnimation[])[transformAnim, colorAnim])
        {
            TweenUtils.SafeKill(one.Sequence);
            if (isSeen) one.Play(IsOn);
            else one.Set(IsOn);
        }
    }
}
