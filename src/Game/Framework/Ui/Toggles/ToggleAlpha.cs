namespace Hollyrest;

/// Fades the group on its object, if there is one.
public class ToggleAlpha : ValueToggle<float>
{
    CanvasGroup? Group => Object.Get<CanvasGroup>();

    public float Start { get; set; }
    public float Target { get; set; }

    protected override float ValueWhen(bool open) => open ? Target : Start;
    protected override float Value { get => Group?.Alpha ?? (IsOpen ? Target : Start); set => Group.SetAlpha(value); }
    protected override bool ShouldKillTweenOnSet => true;
}
