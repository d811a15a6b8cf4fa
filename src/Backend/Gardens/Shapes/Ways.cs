using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Directions, curves and transforms for the parts of a model.
static class Ways
{
    /// Golden angle in radians. Leaves or branches that are turned by it from one to the next never lie above each other.
    public const float GoldenAngle = 2.39996f;

    public static Vector3 Around(float angle, float reach = 1, float height = 0) => new(MathF.Cos(angle) * reach, height, MathF.Sin(angle) * reach);

    /// The i-th of so many points that are spread evenly over a round area, from its middle to its rim.
    public static Vector3 Spread(int i, int count, float reach, float height = 0) => Around(i * GoldenAngle, MathF.Sqrt((i + 0.5f) / count) * reach, height);

    /// The i-th of so many directions that are spread evenly over a ball, from its top downwards. A share below 1 leaves its underside out.
    public static Vector3 SpreadOverBall(int i, int count, float share = 1)
    {
        float y = 1 - (i + 0.5f) * 2 * share / count;
        return Around(i * GoldenAngle, MathF.Sqrt(Math.Max(0, 1 - y * y)), y);
    }

    /// Returns points on a quadratic Bézier curve, with "by" as its control point.
    public static Vector3[] Arc(Vector3 from, Vector3 by, Vector3 to, int parts = 5) => [.. Enumerable.Range(0, parts + 1).Select(i =>
    {
        float t = i / (float)parts;
        return Vector3.Lerp(Vector3.Lerp(from, by, t), Vector3.Lerp(by, to, t), t);
    })];

    public static Vector3 On(Vector3[] way, float t)
    {
        float at = Math.Clamp(t, 0, 0.9999f) * (way.Length - 1);
        return Vector3.Lerp(way[(int)at], way[(int)at + 1], at - (int)at);
    }

    /// Returns the transform of a place, turned by angles in degrees.
    public static Matrix4x4 At(Vector3 place, Vector3 angles = default, float scale = 1) =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Angles.ToRotation(angles)) * Matrix4x4.CreateTranslation(place);

    /// Returns the transform of a place whose y axis points in a direction, turned about that axis by radians.
    public static Matrix4x4 Facing(Vector3 place, Vector3 up, float scale = 1, float turn = 0)
    {
        up = Vector3.Normalize(up);
        var axis = Vector3.Cross(Vector3.UnitY, up);
        var lean = axis.LengthSquared() < 1e-8f ? up.Y > 0 ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI)
            : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Clamp(up.Y, -1, 1)));
        return Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateFromQuaternion(lean) * Matrix4x4.CreateTranslation(place);
    }

    /// Builds parts in a transform of their own, relative to the current one.
    public static MeshBuilder In(this MeshBuilder mesh, Matrix4x4 place, Action<MeshBuilder> build)
    {
        var before = mesh.Place;
        mesh.Place = place * before;
        build(mesh);
        mesh.Place = before;
        return mesh;
    }

    public static float Between(this Random random, float low, float high) => low + random.NextSingle() * (high - low);
}
