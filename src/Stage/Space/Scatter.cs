using System.Numerics;
using System.Runtime.InteropServices;

namespace Stage;

/// Transformations of the copies of a mesh, such as the blades of a meadow. It never changes once it is made.
public sealed class Scatter(string name, Matrix4x4[] places) : IDisposable, IUploadable
{
    /// More than any graphics card draws in time.
    const int MaxCopies = 1_000_000;

    readonly InstanceBuffer buffer = new();

    public string Name { get; } = name;
    public ReadOnlySpan<Matrix4x4> Places => places;
    public int Count => places.Length;

    internal InstanceBuffer Upload()
    {
        SendPiece();
        return buffer;
    }

    bool IUploadable.SendPiece() => SendPiece();

    bool SendPiece()
    {
        if (!buffer.IsFilled) buffer.Fill(places);
        return true;
    }

    /// The box around all copies of something.
    internal Bounds Around(in Bounds one)
    {
        var all = Bounds.Empty;
        foreach (ref readonly var place in Places) all = all.Include(one.Transform(place));
        return all;
    }

    internal byte[] ToBytes() => MemoryMarshal.AsBytes(Places).ToArray();

    internal static Scatter Read(string name, byte[] content)
    {
        var places = MemoryMarshal.Cast<byte, Matrix4x4>(content).ToArray();
        if (places.Length > MaxCopies) throw new InvalidDataException($"{places.Length} copies are too many");
        return new(name, places);
    }

    public void Dispose() => buffer.Dispose();
}
