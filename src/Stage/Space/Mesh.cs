using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex(Vector3 Position, Vector3 Normal, uint Color, Vector2 Texture);

/// Triangles in one or more parts, each drawn with a material of its own. It never changes once it is made.
public sealed class Mesh : IDisposable
{
    const int Float = 0x1406, UnsignedByte = 0x1401;

    Vertex[]? vertices;
    uint array, buffer;

    /// Three vertices a triangle; ends are the vertex counts at which the parts end.
    public Mesh(string name, Vertex[] vertices, params int[] ends)
    {
        Name = name;
        this.vertices = vertices;
        Ends = ends.Length > 0 ? ends : [vertices.Length];
        var bounds = Bounds.Empty;
        foreach (ref readonly var vertex in vertices.AsSpan()) bounds = bounds.Include(vertex.Position);
        Bounds = bounds;
        VertexCount = vertices.Length;
    }

    public string Name { get; }
    public Bounds Bounds { get; }
    public int VertexCount { get; }
    public IReadOnlyList<int> Ends { get; }

    /// The triangles themselves; empty after they went to the graphics card for good.
    public ReadOnlySpan<Vertex> Vertices => vertices;

    internal bool IsUploaded => array != 0;

    internal (int First, int Count) Part(int part) => part == 0 ? (0, Ends[0]) : (Ends[part - 1], Ends[part] - Ends[part - 1]);

    internal unsafe uint Upload()
    {
        if (array != 0) return array;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* first = vertices) buffer = Rlgl.LoadVertexBuffer(first, VertexCount * sizeof(Vertex), false);
        Attribute(0, 3, Float, false, 0);
        Attribute(1, 3, Float, false, 12);
        Attribute(2, 4, UnsignedByte, true, 24);
        Attribute(3, 2, Float, false, 28);
        Rlgl.DisableVertexArray();
        return array;

        static void Attribute(uint index, int size, int type, bool normalized, int offset)
        {
            Rlgl.SetVertexAttribute(index, size, type, normalized, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    public void Dispose()
    {
        vertices = null;
        if (array == 0) return;
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        (array, buffer) = (0, 0);
    }
}
