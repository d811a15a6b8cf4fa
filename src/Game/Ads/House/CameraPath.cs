using System.Numerics;
using Hollyrest;

namespace Tollmere.Ads;

/// Camera path of a visit: from the garden's usual viewpoint towards the items ahead, with a glance to either side.
public sealed class CameraPath
{
    /// Longest path, and smallest distance to any item, in metres.
    const float MaxPathLength = 4.2f, MinItemDistance = 1.5f;

    const float EyeLevel = 1.5f, ShoulderOffset = 0.45f;

    /// Field of view, and largest turn to either side, in degrees.
    const float FieldOfViewDegrees = 60, MaxGlanceDegrees = 6;

    readonly SceneObject cameraObject;
    readonly Vector3 from, to;
    readonly Quaternion turn;

    public CameraPath(SceneData garden)
    {
        (garden.Camera.FieldOfView, garden.Camera.MinHorizontalFieldOfView) = (FieldOfViewDegrees, 0);
        cameraObject = garden.Camera.Object;
        (from, turn) = (cameraObject.Position, cameraObject.Rotation);
        var ahead = Vector3.Normalize(cameraObject.Forward with { Y = 0 });
        float way = ((float[])[-ShoulderOffset, 0, ShoulderOffset]).Min(aside => Collider.First(new(from + cameraObject.Right * aside, ahead)).Distance)
            - MinItemDistance;
        to = (from + ahead * Math.Clamp(way, 0, MaxPathLength)) with { Y = garden.Object.Position.Y + EyeLevel };
    }

    /// Moves the camera to a point of the path, from 0 (start) to 1 (end).
    public void Go(float share)
    {
        cameraObject.Position = Vector3.Lerp(from, to, (float)Ease.InOutSine.At(share));
        cameraObject.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Sin(share * MathF.Tau) * MaxGlanceDegrees * MathF.PI / 180) * turn;
    }
}
