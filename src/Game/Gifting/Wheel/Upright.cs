using System.Numerics;

namespace Hollyrest;

/// Keeps its object upright while its parents rotate, with a slight swing when their speed changes. Z-order: if an ancestor has a child named "prizes", the
/// object moves there, in front of all petals.
public sealed class Upright : Component
{
    const float Pull = 90, Friction = 5, Reach = 22, Push = 0.12f;

    float lean, speed, last, pace;

    public override void OnEnable() => (last, pace) = (Above(), 0);

    public override void OnStart()
    {
        for (var above = Object.Parent; above is not null; above = above.Parent)
            if (above.Children.FirstOrDefault(static one => one.Name == "prizes") is { } layer)
            {
                Object.SetParent(layer, keepWorldPlace: true);
                return;
            }
    }

    public override void OnLateUpdate()
    {
        float now = Above(), seconds = Math.Max(Loop.Delta, 0.001f), newPace = MathF.IEEERemainder(now - last, 360) / seconds;
        speed -= (newPace - pace) * Push + (lean * Pull + speed * Friction) * seconds;
        (last, pace) = (now, newPace);
        lean = Math.Clamp(lean + speed * seconds, -Reach, Reach);
        Object.LocalAngles = new Vector3(0, 0, lean - now);
    }

    float Above() => Object.Parent is { } parent ? float.RadiansToDegrees(MathF.Atan2(parent.Right.Y, parent.Right.X)) : 0;
}
