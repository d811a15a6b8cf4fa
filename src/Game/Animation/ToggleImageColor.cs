namespace Hollyrest.Animation;

/// Colours an image.
public class ToggleImageColor : ValueToggle<Color>
{
    readonly Image image = null!;

    public Color Start { get; set; }
    public Color Target { get; set; }

    protected override Color Closed => Start;
    protected override Color Opened => Target;
    protected override Color Value { get => image.Color; set => image.Color = value; }
    protected override bool SetStops => true;
}
