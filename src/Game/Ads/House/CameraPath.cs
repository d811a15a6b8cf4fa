using System.Numerics;
using Hollyrest;

namespace Tollmere.Ads;

/// Camera path of a visit: from the garden's usual viewpoint towards the items ahead, with a glance to either side.
public sealed class CameraPath
{
    /// Longest path, and smallest distance to any item, in metres.
    const float Farthest = 4.2f, Distance = 1.5f;

    const float EyeLevel = 1.5f, Shoulders = 0.45f;

    /// Field of view, and largest turn to either side, in degrees.
    const float Sees = 60, Glance = 6;

    readonly SceneObject eye;
    readonly Vector3 from, to;
    readonly Quaternion turn;

    public CameraPath(SceneData garden)
    {
        (garden.Camera.FieldOfView, garden.Camera.MinHorizontalFieldOfView) = (Sees, 0);
        eye = garden.Camera.Object;
        (from, turn) = (eye.Position, eye.Rotation);
        var ahead = Vector3.Normalize(eye.Forward with { Y = 0 });
        float way = ((float[])[-Shoulders, 0, Shoulders]).Min(aside => Collider.First(new(from + eye.Right * aside, ahead)).Distance) - Distance;
        to = (from + ahead * Math.Clamp(way, 0, Farthest)) with { Y = garden.Object.Position.Y + EyeLevel };
    }

    /// Moves the camera to a point of the path, from 0 (start) to 1 (end).
    public void Go(float share)
    {
        eye.Position = Vector3.Lerp(from, to, (float)Ease.InOutSine.At(share));
        eye.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Sin(share * MathF.Tau) * Glance * MathF.PI / 180) * turn;
    }
}
