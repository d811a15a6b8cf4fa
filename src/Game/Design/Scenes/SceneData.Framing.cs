using System.Numerics;

namespace Hollyrest;

/// From where a garden is seen. In wide pictures that is its own camera's place;
/// in others one looks from higher and further back, until all places are in sight.
public partial class SceneData
{
    /// Only so much of what stands somewhere has to be in the picture: a part of its room to either side, and no more than these metres.
    const float Breadth = 0.36f, Widest = 1.2f, Highest = 1.8f;

    /// Of the room that is left above and below the places, so much lies above.
    const float ShareAbove = 0.7f;

    /// By the picture's width over its height: degrees that the camera looks further down, and that it sees upright.
    static readonly Curve downwards = Curve.Parse("0.6 8, 1.1 11, 1.9 0"), upright = Curve.Parse("0.6 64, 1.1 56, 1.9 50");

    (Vector3 At, Quaternion Turn)? home;

    public Composition Composition
    {
        get;
        set
        {
            field = value;
            var ((width, height), picture) = (Camera.Size, Camera.Frame = value.Picture);
            StandBack(width * picture.Width / (height * picture.Height), value.Places);
        }
    } = Composition.Whole;

    /// For a picture of these proportions.
    public void StandBack(float aspect, Rect places)
    {
        var eye = Camera.Object;
        home ??= (eye.Position, eye.Rotation);
        eye.Rotation = home.Value.Turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -downwards.At(aspect) * MathF.PI / 180);
        (Camera.FieldOfView, Camera.Across) = (upright.At(aspect), 0);
        float tall = MathF.Tan(Camera.FieldOfView * MathF.PI / 360), wide = tall * aspect;
        var points = new List<Vector3>();
        foreach (var slot in Spawners) Outline(slot, points);
        var across = new Leeway(points, eye.Right, eye.Forward, wide * (places.XMin * 2 - 1), wide * (places.XMax * 2 - 1));
        var upwards = new Leeway(points, eye.Up, eye.Forward, tall * (places.YMin * 2 - 1), tall * (places.YMax * 2 - 1));
        float along = MathF.Min(Vector3.Dot(home.Value.At, eye.Forward), MathF.Min(across.Nearest, upwards.Nearest));
        var ((left, right), (low, high)) = (across.At(along), upwards.At(along));
        // In the middle, if the places allow it.
        float aside = MathF.Min(MathF.Max(Vector3.Dot(home.Value.At, eye.Right), left), right);
        eye.Position = eye.Right * aside + eye.Up * float.Lerp(low, high, ShareAbove) + eye.Forward * along;
    }

    /// The corners of what is going to stand there.
    static void Outline(Spawner slot, List<Vector3> points)
    {
        float half = MathF.Min(slot.Size.X * Breadth, Widest), high = MathF.Min(slot.Size.Y, Highest);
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

    /// Where the camera can be in one direction, depending on how far along it stands, so that it sees all points between two slopes.
    sealed class Leeway(List<Vector3> points, Vector3 direction, Vector3 forward, float low, float high)
    {
        readonly float least = points.Max(point => Vector3.Dot(point, direction) - high * Vector3.Dot(point, forward)),
            most = points.Min(point => Vector3.Dot(point, direction) - low * Vector3.Dot(point, forward));

        public float Nearest => (most - least) / (high - low);

        public (float From, float To) At(float along) => (least + high * along, most + low * along);
    }
}
