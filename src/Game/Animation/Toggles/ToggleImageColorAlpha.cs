namespace Hollyrest;

/// Fades an image or an icon.
public class ToggleImageColorAlpha : ValueToggle<float>
{
    readonly Graphic image = null!;

    public float Start { get; set; }
    public float Target { get; set; }

    protected override float ValueWhen(bool open) => open ? Target : Start;
    protected override float Value { get => image.Color.A; set => image.SetAlpha(value); }
    protected override bool ShouldKillTweenOnSet => true;
}
