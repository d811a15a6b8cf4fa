using System.Numerics;

namespace Hollyrest;

/// Camera placement: as near as the scene has its camera, or as far back as it takes to see all slots. In narrower pictures the camera looks down from higher
/// up.
public partial class SceneData
{
    /// The part of a slot that has to be visible: to each side a fraction of its width, limited in metres, and its height, limited in metres.
    const float HalfWidthShare = 0.36f, MaxHalfWidth = 1.2f, Highest = 1.8f;

    /// Fraction of the spare height that lies above the slots.
    const float TopSpaceShare = 0.7f;

    /// By aspect ratio of the picture: degrees that the camera is tilted down, and its vertical field of view in degrees.
    static readonly Curve tiltByAspect = Curve.Parse("0.6 8, 1.1 11, 1.9 0"), fieldOfViewByAspect = Curve.Parse("0.6 64, 1.1 56, 1.9 50");

    (Vector3 At, Quaternion Turn)? originalCameraPose;

    public GardenFraming Framing
    {
        get;
        set
        {
            field = value;
            var ((width, height), picture) = (Camera.Size, Camera.Frame = value.Picture);
            FitCamera(width * picture.Width / (height * picture.Height), value.Places);
        }
    } = GardenFraming.Whole;

    /// Moves the camera so that all slots lie within `places`, which is given in fractions of a picture with this aspect ratio.
    public void FitCamera(float aspect, Rect places)
    {
        var eye = Camera.Object;
        originalCameraPose ??= (eye.Position, eye.Rotation);
        eye.Rotation = originalCameraPose.Value.Turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -tiltByAspect.At(aspect) * MathF.PI / 180);
        (Camera.FieldOfView, Camera.MinHorizontalFieldOfView) = (fieldOfViewByAspect.At(aspect), 0);
        float tall = MathF.Tan(Camera.FieldOfView * MathF.PI / 360), wide = tall * aspect;
        var points = new List<Vector3>();
        foreach (var slot in Spawners) Outline(slot, points);
        var across = new CameraRange(points, eye.Right, eye.Forward, wide * (places.XMin * 2 - 1), wide * (places.XMax * 2 - 1));
        var upwards = new CameraRange(points, eye.Up, eye.Forward, tall * (places.YMin * 2 - 1), tall * (places.YMax * 2 - 1));
        float along = MathF.Min(Vector3.Dot(originalCameraPose.Value.At, eye.Forward), MathF.Min(across.Nearest, upwards.Nearest));
        var ((left, right), (low, high)) = (across.At(along), upwards.At(along));
        // The horizontal position that the scene has for the camera, or the nearest one from which all slots are visible.
        float aside = MathF.Min(MathF.Max(Vector3.Dot(originalCameraPose.Value.At, eye.Right), left), right);
        eye.Position = eye.Right * aside + eye.Up * float.Lerp(low, high, TopSpaceShare) + eye.Forward * along;
    }

    /// Adds the corners of the part of a slot that has to be visible.
    static void Outline(Spawner slot, List<Vector3> points)
    {
        float half = MathF.Min(slot.Size.X * HalfWidthShare, MaxHalfWidth), high = MathF.Min(slot.Size.Y, Highest);
        IEnumerable<SceneObject> feet = slot.SpawnerSubModule switch
        {
            GroupSpawner group => group.Members.Select(static member => member.Object),
            AreaScatterSpawner { AreaPoints.Count: > 0 } area => area.AreaPoints.Concat(area.SecondaryAreaPoints),
            _ => [slot.Object],
        };
        foreach (var foot in feet)
        {
            var at = foot.Position + slot.IconOffset;
            points.AddRange([at + new Vector3(-half, 0, 0), at + new Vector3(-half, high, 0), at + new Vector3(half, 0, 0), at + new Vector3(half, high, 0)]);
        }
    }

    /// Range of camera positions along one axis from which all points are in view. It depends on the camera's position along its viewing direction.
    sealed class CameraRange(List<Vector3> points, Vector3 direction, Vector3 forward, float low, float high)
    {
        readonly float least = points.Max(point => Vector3.Dot(point, direction) - high * Vector3.Dot(point, forward)),
            most = points.Min(point => Vector3.Dot(point, direction) - low * Vector3.Dot(point, forward));

        /// Position along the viewing direction that is nearest to the garden and still has all points in view.
        public float Nearest => (most - least) / (high - low);

        public (float From, float To) At(float along) => (least + high * along, most + low * along);
    }
}
