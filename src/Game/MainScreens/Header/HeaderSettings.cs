namespace Hollyrest;

/// On a screen: what the header shows above it.
public class HeaderSettings : Component
{
    public enum Styles
    {
        /// On paper, under which a list can scroll.
        Opaque,
        /// On whatever the screen shows.
        Clear,
        Popup,
        None,
        Simple,
    }

    /// Templates, from left to right.
    public List<SceneObject> Left { get; set; } = [];
    /// <inheritdoc cref="Left"/>
    public List<SceneObject> Center { get; set; } = [];
    /// <inheritdoc cref="Left"/>
    public List<SceneObject> Right { get; set; } = [];

    public Styles Style { get; set; }
}
