using SkiaSharp;

namespace Stage;

/// Draws the flat objects below it.
public sealed class Canvas : Component
{
    internal static void Touch(SceneObject item) { }

    /// Every active canvas, in the scene's order, onto a surface of the window's size.
    internal static void DrawAll(SKCanvas onto) { }
}
