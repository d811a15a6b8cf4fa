using System.Numerics;
using Raylib_cs;

namespace Stage;

/// Buffer on the graphics card with the transformations of a mesh's copies, for instanced drawing.
sealed unsafe class InstanceBuffer : IDisposable
{
    const int Float = 0x1406;
    const uint FirstAttribute = 6;

    GpuResource? memory;
    int capacity;

    public bool IsFilled => memory is not null;

    public void Fill(ReadOnlySpan<Matrix4x4> places)
    {
        if (places.IsEmpty) return;
        if (places.Length > capacity)
        {
            Dispose();
            capacity = Math.Max(64, (int)BitOperations.RoundUpToPowerOf2((uint)places.Length));
            int size = capacity * sizeof(Matrix4x4);
            memory = new(Rlgl.LoadVertexBuffer(null, size, true), size, Rlgl.UnloadVertexBuffer);
        }
        fixed (Matrix4x4* first = places) Rlgl.UpdateVertexBuffer(memory!.Id, first, places.Length * sizeof(Matrix4x4), 0);
    }

    /// Makes the current vertex array read the transformations from this buffer, starting with the given one.
    public void Bind(int first)
    {
        Rlgl.EnableVertexBuffer(memory!.Id);
        for (uint row = 0; row < 4; row++)
        {
            Rlgl.SetVertexAttribute(FirstAttribute + row, 4, Float, false, sizeof(Matrix4x4), first * sizeof(Matrix4x4) + (int)row * 16);
            Rlgl.EnableVertexAttribute(FirstAttribute + row);
            Rlgl.SetVertexAttributeDivisor(FirstAttribute + row, 1);
        }
    }

    public void Dispose()
    {
        memory?.Dispose();
        (memory, capacity) = (null, 0);
    }
}
