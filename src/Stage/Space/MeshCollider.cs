using System.Numerics;

namespace Stage;

/// Collider in the exact shape of a mesh. Rays hit its triangles from both sides.
public sealed class MeshCollider : Collider
{
    /// By default, the mesh of the renderer on the same object.
    [KeptInCopies] public Mesh? Mesh { get => field ?? Get<MeshRenderer>()?.Mesh; set; }

    public override Bounds Bounds => Mesh?.Bounds.Transform(Object.ToWorld) ?? Bounds.Empty;

    public override float? Hit(Ray ray)
    {
        ray = ToLocal(ray);
        if (Mesh is not { } mesh || mesh.Bounds.Hit(ray) is null) return null;
        float? nearest = null;
        var vertices = mesh.Vertices;
        for (int i = 0; i < vertices.Length; i += 3)
            if (Hit(ray, vertices[i].Position, vertices[i + 1].Position, vertices[i + 2].Position) is { } distance && !(distance > nearest)) nearest = distance;
        return nearest;
    }

    static float? Hit(Ray ray, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, across = Vector3.Cross(ray.Direction, ac);
        float slope = Vector3.Dot(ab, across);
        if (slope == 0) return null;
        var from = ray.Origin - a;
        float u = Vector3.Dot(from, across) / slope;
        if (u is < 0 or > 1) return null;
        var up = Vector3.Cross(from, ab);
        float v = Vector3.Dot(ray.Direction, up) / slope, distance = Vector3.Dot(ac, up) / slope;
        return v >= 0 && u + v <= 1 && distance >= 0 ? distance : null;
    }
}
