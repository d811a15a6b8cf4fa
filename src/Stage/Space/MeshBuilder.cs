using System.Numerics;

namespace Stage;

/// Builds a mesh face by face, with vertex colours. Faces are flat unless normals are given.
public sealed class MeshBuilder
{
    readonly List<Vertex> vertices = [];

    /// Transformation of the faces that are added next.
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    /// Counter-clockwise from the side that is seen. Each corner may have its own colour.
    public MeshBuilder Triangle(Vector3 a, Vector3 b, Vector3 c, Color colorA, Color colorB, Color colorC)
    {
        (a, b, c) = (Vector3.Transform(a, Place), Vector3.Transform(b, Place), Vector3.Transform(c, Place));
        var normal = Vector3.Cross(b - a, c - a);
        if (normal.LengthSquared() < 1e-16f) return this;
        normal = Vector3.Normalize(normal);
        vertices.Add(new(a, normal, Pack(colorA), default));
        vertices.Add(new(b, normal, Pack(colorB), default));
        vertices.Add(new(c, normal, Pack(colorC), default));
        return this;
    }

    public MeshBuilder Triangle(Vector3 a, Vector3 b, Vector3 c, Color color) => Triangle(a, b, c, color, color, color);

    /// A triangle whose normals are given, for foliage that catches the light like a ball.
    public MeshBuilder Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3 normalA, Vector3 normalB, Vector3 normalC, Color colorA, Color colorB, Color colorC)
    {
        Add(a, normalA, colorA);
        Add(b, normalB, colorB);
        Add(c, normalC, colorC);
        return this;

        void Add(Vector3 point, Vector3 normal, Color color) =>
            vertices.Add(new(Vector3.Transform(point, Place), Vector3.Normalize(Vector3.TransformNormal(normal, Place)), Pack(color), default));
    }

    public MeshBuilder Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color low, Color high) =>
        Triangle(a, b, c, low, low, high).Triangle(a, c, d, low, high, high);

    /// The sides blend from the colour at the foot to that at the head.
    public MeshBuilder Box(Vector3 center, Vector3 size, Color foot, Color head)
    {
        Vector3 low = center - size / 2, high = center + size / 2;
        Vector3 a = low, b = new(high.X, low.Y, low.Z), c = new(high.X, low.Y, high.Z), d = new(low.X, low.Y, high.Z);
        Vector3 e = new(low.X, high.Y, low.Z), f = new(high.X, high.Y, low.Z), g = high, h = new(low.X, high.Y, high.Z);
        return Quad(d, c, g, h, foot, head).Quad(b, a, e, f, foot, head).Quad(c, b, f, g, foot, head).Quad(a, d, h, e, foot, head)
            .Quad(h, g, f, e, head, head).Quad(a, b, c, d, foot, foot);
    }

    public Mesh Build(string name) => new(name, [.. vertices], vertices.Count);

    static uint Pack(Color color)
    {
        SkiaSharp.SKColor bytes = color;
        return (uint)(bytes.Red | bytes.Green << 8 | bytes.Blue << 16 | bytes.Alpha << 24);
    }
}
