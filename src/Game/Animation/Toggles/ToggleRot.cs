using System.Numerics;

namespace Hollyrest;

/// Rotates its object. The tween isn't stored in Sequence, so it can't be awaited or killed there.
public class ToggleRot : ToggleAnimation
{
    /// Degrees about x, y and z.
    public Vector3 Start { get; set; }
    /// <inheritdoc cref="Start"/>
    public Vector3 Target { get; set; }

    public override void Set(bool open)
    {
        IsOpen = open;
        Object.LocalAngles = open ? Target : Start;
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        Object.RotateTo(open ? Target : Start, Duration);
    }
}
