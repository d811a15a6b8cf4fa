using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Moves a camera so that a model fills its picture and stands on the same line as all others. It measures every vertex of every mesh.
sealed class Framing(Camera camera, Vector3[] points)
{
    readonly Vector3 right = camera.Object.Right, up = camera.Object.Up, forward = camera.Object.Forward;
    readonly float tall = MathF.Tan(camera.FieldOfView * MathF.PI / 360);

    /// Fits the model into the picture: "wide" and "high" are the shares that it may fill, "line" is the height of its lower edge as a share.
    public void Fill(float aspect, float wide, float high, float line)
    {
        Vector3 low = points.Aggregate(Vector3.Min), top = points.Aggregate(Vector3.Max), center = (low + top) / 2;
        float distance = Vector3.Distance(low, top) * 4;
        for (int round = 0; round < 10; round++)
        {
            var (from, to) = Edges(center - forward * distance);
            center += (right * (from.X + to.X) / 2 + up * (from.Y - (line * 2 - 1))) * tall * distance;
            distance *= MathF.Max((to.X - from.X) / 2 / wide / aspect, (to.Y - from.Y) / 2 / high);
        }
        camera.Object.Position = center - forward * distance;
    }

    /// Returns the model's bounds in the picture, whose height goes from -1 to 1.
    (Vector2 From, Vector2 To) Edges(Vector3 eye)
    {
        Vector2 from = new(float.MaxValue), to = new(float.MinValue);
        foreach (var point in points)
        {
            var way = point - eye;
            var at = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, up)) / (Vector3.Dot(way, forward) * tall);
            (from, to) = (Vector2.Min(from, at), Vector2.Max(to, at));
        }
        return (from, to);
    }
}
