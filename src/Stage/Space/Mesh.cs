using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex(Vector3 Position, Vector3 Normal, uint Color, Vector2 Texture);

/// Triangles in one or more parts, each drawn with a material of its own. It never changes once it is made.
public sealed unsafe class Mesh : IDisposable, IUploaded
{
    const int Float = 0x1406, UnsignedByte = 0x1401;
    const int PieceSize = 256 << 10;
    const int MostParts = 64;

    static int last;

    readonly Vertex[] vertices;
    CardMemory? array, buffer;
    int sent;

    /// Three vertices a triangle; ends are the vertex counts at which the parts end.
    public Mesh(string name, Vertex[] vertices, params int[] ends)
    {
        Name = name;
        this.vertices = vertices;
        Ends = ends.Length > 0 ? ends : [vertices.Length];
        var bounds = Bounds.Empty;
        foreach (ref readonly var vertex in vertices.AsSpan()) bounds = bounds.Include(vertex.Position);
        Bounds = bounds;
    }

    public string Name { get; }

    /// Tells meshes apart at a glance, to sort by.
    internal int Number { get; } = Interlocked.Increment(ref last);

    public Bounds Bounds { get; }
    public int VertexCount => vertices.Length;
    public IReadOnlyList<int> Ends { get; }
    public ReadOnlySpan<Vertex> Vertices => vertices;

    int Size => vertices.Length * sizeof(Vertex);

    internal (int First, int Count) Part(int part) => part == 0 ? (0, Ends[0]) : (Ends[part - 1], Ends[part] - Ends[part - 1]);

    /// The vertex array, whole whatever was sent before.
    internal uint Upload()
    {
        while (!SendPiece()) { }
        return array!.Id;
    }

    bool IUploaded.SendPiece() => SendPiece();

    bool SendPiece()
    {
        if (array is null) Prepare();
        if (sent == Size) return true;
        int piece = Math.Min(PieceSize, Size - sent);
        fixed (Vertex* first = vertices) Rlgl.UpdateVertexBuffer(buffer!.Id, (byte*)first + sent, piece, sent);
        sent += piece;
        return sent == Size;
    }

    void Prepare()
    {
        array = new(Rlgl.LoadVertexArray(), 0, Rlgl.UnloadVertexArray);
        Rlgl.EnableVertexArray(array.Id);
        buffer = new(Rlgl.LoadVertexBuffer(null, Size, false), Size, Rlgl.UnloadVertexBuffer);
        Attribute(0, 3, Float, false, 0);
        Attribute(1, 3, Float, false, 12);
        Attribute(2, 4, UnsignedByte, true, 24);
        Attribute(3, 2, Float, false, 28);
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
        int[] head = [Ends.Count, .. Ends];
        return [.. MemoryMarshal.AsBytes<int>(head), .. MemoryMarshal.AsBytes(Vertices)];
    }

    internal static Mesh Read(string name, byte[] content)
    {
        var numbers = MemoryMarshal.Cast<byte, int>(content);
        if (numbers.IsEmpty || numbers[0] is < 1 or > MostParts || numbers.Length <= numbers[0]) throw new InvalidDataException("its parts make no sense");
        int[] ends = numbers.Slice(1, numbers[0]).ToArray();
        var body = content.AsSpan((ends.Length + 1) * sizeof(int));
        int before = 0;
        foreach (int end in ends)
        {
            if (end < before || end % 3 != 0) throw new InvalidDataException("its parts make no sense");
            before = end;
        }
        if (body.Length != (long)before * sizeof(Vertex)) throw new InvalidDataException($"it announces {before} vertices and has {body.Length / sizeof(Vertex)}");
        var mesh = new Mesh(name, MemoryMarshal.Cast<byte, Vertex>(body).ToArray(), ends);
        if (before > 0 && !float.IsFinite(mesh.Bounds.Size.LengthSquared())) throw new InvalidDataException("it reaches into infinity");
        return mesh;
    }

    public void Dispose()
    {
        array?.Dispose();
        buffer?.Dispose();
        (array, buffer, sent) = (null, null, 0);
    }
}
