namespace Hollyrest;

/// Component of a screen that sets whether the footer is shown, and in which colours.
public class FooterSettings : Component
{
    public bool Show { get; set; } = true;

    public bool IsDark { get; set; }
}
