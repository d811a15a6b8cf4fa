namespace Hollyrest;

/// Colours an image.
public class ToggleImageColor : ValueToggle<Color>
{
    readonly Image image = null!;

    public Color Start { get; set; }
    public Color Target { get; set; }

    protected override Color ValueWhen(bool open) => open ? Target : Start;
    protected override Color Value { get => image.Color; set => image.Color = value; }
    protected override bool ShouldKillTweenOnSet => true;
}
