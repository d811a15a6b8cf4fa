using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex(Vector3 Position, Vector3 Normal, uint Color, Vector2 Texture);

/// Triangles in one or more parts, each drawn with a material of its own. It never changes once it is made.
public sealed unsafe class Mesh : IDisposable, IUploadable
{
    const int Float = 0x1406, UnsignedByte = 0x1401;
    const int PieceSize = 256 << 10;
    const int MaxParts = 64;

    static int last;

    readonly Vertex[] vertices;
    readonly GpuResource?[] vertexArrays;
    GpuResource? buffer;
    int sent;

    /// Three vertices a triangle; ends are the vertex counts at which the parts end.
    public Mesh(string name, Vertex[] vertices, params int[] ends)
    {
        Name = name;
        this.vertices = vertices;
        PartEnds = ends.Length > 0 ? ends : [vertices.Length];
        vertexArrays = new GpuResource?[PartEnds.Count];
        var bounds = Bounds.Empty;
        foreach (ref readonly var vertex in vertices.AsSpan()) bounds = bounds.Include(vertex.Position);
        Bounds = bounds;
    }

    public string Name { get; }

    /// Unique number to sort by.
    internal int Number { get; } = Interlocked.Increment(ref last);

    public Bounds Bounds { get; }
    public int VertexCount => vertices.Length;
    public IReadOnlyList<int> PartEnds { get; }
    public ReadOnlySpan<Vertex> Vertices => vertices;

    int Size => vertices.Length * sizeof(Vertex);

    int First(int part) => part == 0 ? 0 : PartEnds[part - 1];
    internal int Count(int part) => PartEnds[part] - First(part);

    /// The vertex array of a part. First uploads whatever part of the mesh is still missing.
    internal uint Upload(int part)
    {
        while (!SendPiece()) { }
        return vertexArrays[part]!.Id;
    }

    bool IUploadable.SendPiece() => SendPiece();

    bool SendPiece()
    {
        if (buffer is null) Prepare();
        if (sent == Size) return true;
        int piece = Math.Min(PieceSize, Size - sent);
        fixed (Vertex* first = vertices) Rlgl.UpdateVertexBuffer(buffer!.Id, (byte*)first + sent, piece, sent);
        sent += piece;
        return sent == Size;
    }

    void Prepare()
    {
        buffer = new(Rlgl.LoadVertexBuffer(null, Size, false), Size, Rlgl.UnloadVertexBuffer);
        // Instanced drawing always begins at an array's first vertex, so each part has an array of its own.
        for (int part = 0; part < vertexArrays.Length; part++)
        {
            vertexArrays[part] = new(Rlgl.LoadVertexArray(), 0, Rlgl.UnloadVertexArray);
            Rlgl.EnableVertexArray(vertexArrays[part]!.Id);
            Rlgl.EnableVertexBuffer(buffer.Id);
            int start = First(part) * sizeof(Vertex);
            Attribute(0, 3, Float, false, start);
            Attribute(1, 3, Float, false, start + 12);
            Attribute(2, 4, UnsignedByte, true, start + 24);
            Attribute(3, 2, Float, false, start + 28);
        }
        Rlgl.DisableVertexArray();

        static void Attribute(uint index, int size, int type, bool normalized, int offset)
        {
            Rlgl.SetVertexAttribute(index, size, type, normalized, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    /// The number of parts, their ends, then the vertices as they are in memory.
    internal byte[] ToBytes()
    {
        int[] head = [PartEnds.Count, .. PartEnds];
        return [.. MemoryMarshal.AsBytes<int>(head), .. MemoryMarshal.AsBytes(Vertices)];
    }

    internal static Mesh Read(string name, byte[] content)
    {
        var numbers = MemoryMarshal.Cast<byte, int>(content);
        if (numbers.IsEmpty || numbers[0] is < 1 or > MaxParts || numbers.Length <= numbers[0]) throw new InvalidDataException("its parts make no sense");
        int[] ends = numbers.Slice(1, numbers[0]).ToArray();
        var body = content.AsSpan((ends.Length + 1) * sizeof(int));
        int before = 0;
        foreach (int end in ends)
        {
            if (end < before || end % 3 != 0) throw new InvalidDataException("its parts make no sense");
            before = end;
        }
        if (body.Length != (long)before * sizeof(Vertex))
            throw new InvalidDataException($"it announces {before} vertices and has {body.Length / sizeof(Vertex)}");
        var mesh = new Mesh(name, MemoryMarshal.Cast<byte, Vertex>(body).ToArray(), ends);
        if (before > 0 && !float.IsFinite(mesh.Bounds.Size.LengthSquared())) throw new InvalidDataException("it reaches into infinity");
        return mesh;
    }

    public void Dispose()
    {
        foreach (var array in vertexArrays) array?.Dispose();
        buffer?.Dispose();
        (buffer, sent) = (null, 0);
    }
}
