namespace Hollyrest;

/// Component of a screen that sets the elements and the style of the header.
public class HeaderSettings : Component
{
    public enum Styles
    {
        /// Plain background that hides a list scrolling beneath it.
        Opaque,
        /// Dark gradient over the screen's picture, with translucent elements and white text.
        Clear,
        Popup,
        None,
        Simple,
    }

    const float GlassAlpha = 0.25f, Edge = 3;

    /// Background and text colour of an element in the header.
    public static (Color Ground, Color Ink) GetColors(Styles style) => style == Styles.Clear
        ? (GameConstants.Colors.TransparentHeader with { A = GlassAlpha }, Color.White)
        : (Color.White, Stage.Styles.Get<Color>("ink"));

    /// Colours an element's background. In the Clear style, a white outline sets it apart from the picture behind it.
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
