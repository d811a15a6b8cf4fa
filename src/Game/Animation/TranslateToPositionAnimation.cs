using System.Numerics;

namespace Hollyrest;

/// Moves a marker along a progress display.
public class TranslateToPositionAnimation : ProgressAnimation
{
    readonly Rectangle root = null!;

    public void Set(Vector2 position)
    {
        Stop();
        root.AnchoredPosition = position;
    }

    public Sequence Play(Vector2 position) => Play(root.Object.SlideTo(position, Duration));
}
