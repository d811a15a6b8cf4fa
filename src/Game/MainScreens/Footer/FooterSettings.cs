namespace Hollyrest;

/// On a screen: whether the footer stands below it.
public class FooterSettings : Component
{
    public bool Show { get; set; } = true;

    /// For screens at night.
    public bool IsDark { get; set; }
}
