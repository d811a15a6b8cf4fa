namespace Hollyrest;

/// A tab of a footer that stands alone, and the screen behind it.
public class FooterButton : Layout
{
    public readonly Label Label = null!;

    public string Screen { get; set; } = "";
}
