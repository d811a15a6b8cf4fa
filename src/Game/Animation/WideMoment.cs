using System.Numerics;

namespace Hollyrest;

/// Where the window is wide, a great moment has its scene on the left and its words on the right.
public static class WideMoment
{
    /// From the middle, and at most, as shares of the window's width.
    const float Left = 0.21f, Right = 0.24f, MostOfWidth = 0.45f;

    const float LargestScene = 1150, LargestWords = 1.3f;

    /// Elsewhere false, and the scene as large as it is: it stands above the words then.
    public static bool Arrange(Vector2 window, List<Rectangle> scenes, Rectangle words)
    {
        bool isWide = window.X > window.Y;
        foreach (var scene in scenes)
        {
            scene.Object.LocalScale = new(isWide ? MathF.Min(LargestScene, MostOfWidth * window.X) / scene.Width : 1);
            if (isWide) scene.AnchoredPosition = new(-Left * window.X, 0);
        }
        words.Object.LocalScale = new(isWide ? MathF.Min(LargestWords, MostOfWidth * window.X / words.Width) : 1);
        words.AnchoredPosition = new(isWide ? Right * window.X : 0, 0);
        return isWide;
    }
}
