using System.Numerics;

namespace Hollyrest;

/// Keeps its object upright while its parents rotate, with a slight swing when their speed changes. Z-order: if an ancestor has a child named "prizes", the
/// object moves there, in front of all petals.
public sealed class Upright : Component
{
    const float Pull = 90, Friction = 5, MaxLeanAngle = 22, Push = 0.12f;

    float lean, speed, last, parentSpeed;

    public override void OnEnable() => (last, parentSpeed) = (GetParentAngle(), 0);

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
        float now = GetParentAngle(), seconds = Math.Max(Loop.Delta, 0.001f), newPace = MathF.IEEERemainder(now - last, 360) / seconds;
        speed -= (newPace - parentSpeed) * Push + (lean * Pull + speed * Friction) * seconds;
        (last, parentSpeed) = (now, newPace);
        lean = Math.Clamp(lean + speed * seconds, -MaxLeanAngle, MaxLeanAngle);
        Object.LocalAngles = new Vector3(0, 0, lean - now);
    }

    float GetParentAngle() => Object.Parent is { } parent ? float.RadiansToDegrees(MathF.Atan2(parent.Right.Y, parent.Right.X)) : 0;
}
