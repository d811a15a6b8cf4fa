namespace Hollyrest;

/// A single footer tab, with the name of its screen.
public class FooterButton : Layout
{
    public readonly Label Label = null!;

    public string Screen { get; set; } = "";
}
