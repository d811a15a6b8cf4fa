using System.Numerics;

namespace Hollyrest;

/// Layout of celebration popups in landscape windows, with the scene on the left and the text on the right.
public static class LandscapeCelebration
{
    /// Fractions of the window's width: distances of the scene and the text from the centre, and the maximum width of each.
    const float Left = 0.21f, Right = 0.24f, MaxWidthFraction = 0.45f;

    const float MaxSceneWidth = 1150, MaxTextScale = 1.3f;

    /// Returns whether the window is landscape. If it isn't, the scenes keep their original size, and the caller has to place them above the text.
    public static bool Arrange(Vector2 window, List<Rectangle> scenes, Rectangle words)
    {
        bool isWide = window.X > window.Y;
        foreach (var scene in scenes)
        {
            scene.Object.LocalScale = new(isWide ? MathF.Min(MaxSceneWidth, MaxWidthFraction * window.X) / scene.Width : 1);
            if (isWide) scene.AnchoredPosition = new(-Left * window.X, 0);
        }
        words.Object.LocalScale = new(isWide ? MathF.Min(MaxTextScale, MaxWidthFraction * window.X / words.Width) : 1);
        words.AnchoredPosition = new(isWide ? Right * window.X : 0, 0);
        return isWide;
    }
}
