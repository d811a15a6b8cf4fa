using System.Numerics;
using Hollyrest;

namespace Tollmere.Ads;

/// The way of a visitor: from where the garden is usually seen up to what stands in it, and a look to either side.
public sealed class Stroll
{
    /// How far he walks at most, and what he keeps between himself and anything else. All in metres.
    const float Farthest = 4.2f, Distance = 1.5f;

    const float EyeLevel = 1.5f, Shoulders = 0.45f;

    /// Degrees.
    const float Sees = 60, Glance = 6;

    readonly SceneObject eye;
    readonly Vector3 from, to;
    readonly Quaternion turn;

    public Stroll(SceneData garden)
    {
        (garden.Camera.FieldOfView, garden.Camera.Across) = (Sees, 0);
        eye = garden.Camera.Object;
        (from, turn) = (eye.Position, eye.Rotation);
        var ahead = Vector3.Normalize(eye.Forward with { Y = 0 });
        float way = ((float[])[-Shoulders, 0, Shoulders]).Min(aside => Collider.First(new(from + eye.Right * aside, ahead)).Distance) - Distance;
        to = (from + ahead * Math.Clamp(way, 0, Farthest)) with { Y = garden.Object.Position.Y + EyeLevel };
    }

    /// From 0, where he comes in, to 1.
    public void Go(float share)
    {
        eye.Position = Vector3.Lerp(from, to, (float)Ease.InOutSine.At(share));
        eye.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Sin(share * MathF.Tau) * Glance * MathF.PI / 180) * turn;
    }
}
