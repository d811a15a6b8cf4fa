using System.Numerics;

namespace Hollyrest;

/// Rises while one scrolls down, slower than the steps do.
public class SeasonPassBackgroundAnimation : Component
{
    /// How far it has risen at the very end.
    public float BackgroundTarget { get; set; } = 850;

    public void Move(Vector2 normalizedPosition) =>
        Object.Rectangle!.AnchoredPosition = Object.Rectangle.AnchoredPosition with { Y = Math.Clamp(1 - normalizedPosition.Y, 0, 1) * BackgroundTarget };
}
