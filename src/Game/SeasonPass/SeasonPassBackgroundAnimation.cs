using System.Numerics;

namespace Hollyrest;

/// Parallax scrolling: moves a background up more slowly than the steps.
public class SeasonPassBackgroundAnimation : Component
{
    /// How far it has risen at the very end.
    public float BackgroundTarget { get; set; } = 850;

    public void Move(Vector2 normalizedPosition) =>
        Object.Rectangle!.AnchoredPosition = Object.Rectangle.AnchoredPosition with { Y = Math.Clamp(1 - normalizedPosition.Y, 0, 1) * BackgroundTarget };
}
