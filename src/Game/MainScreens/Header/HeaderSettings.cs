namespace Hollyrest;

/// On a screen: what the header shows above it.
public class HeaderSettings : Component
{
    public enum Styles
    {
        /// On paper, under which a list can scroll.
        Opaque,
        /// Dark glass with white letters, on whatever the screen shows.
        Clear,
        Popup,
        None,
        Simple,
    }

    const float Glass = 0.25f, Edge = 3;

    /// Of what lies below the letters of an element, and of the letters.
    public static (Color Ground, Color Ink) GetColors(Styles style) => style == Styles.Clear
        ? (GameConstants.Colors.TransparentHeader with { A = Glass }, Color.White)
        : (Color.White, Stage.Styles.Get<Color>("ink"));

    /// Over what a screen shows, an element has a light edge.
    public static void SetGround(Box ground, Styles style) =>
        (ground.Color, ground.OutlineColor, ground.OutlineWidth) = (GetColors(style).Ground, Color.White, style == Styles.Clear ? Edge : 0);

    /// Templates, from left to right.
    public List<SceneObject> Left { get; set; } = [];
    /// <inheritdoc cref="Left"/>
    public List<SceneObject> Center { get; set; } = [];
    /// <inheritdoc cref="Left"/>
    public List<SceneObject> Right { get; set; } = [];

    public Styles Style { get; set; }
}
