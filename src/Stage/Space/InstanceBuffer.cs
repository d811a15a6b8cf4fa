using System.Numerics;
using Raylib_cs;

namespace Stage;

/// Places of copies on the graphics card.
sealed unsafe class InstanceBuffer : IDisposable
{
    const int Float = 0x1406;
    const uint FirstAttribute = 6;

    uint id;
    int capacity;
    bool filled;

    public void Forget() => filled = false;

    public void Fill(ReadOnlySpan<Matrix4x4> places)
    {
        if (filled || places.IsEmpty) return;
        fixed (Matrix4x4* first = places)
        {
            if (places.Length > capacity)
            {
                Dispose();
                capacity = Math.Max(64, (int)BitOperations.RoundUpToPowerOf2((uint)places.Length));
                id = Rlgl.LoadVertexBuffer(null, capacity * sizeof(Matrix4x4), true);
            }
            Rlgl.UpdateVertexBuffer(id, first, places.Length * sizeof(Matrix4x4), 0);
        }
        filled = true;
    }

    /// Lets the current vertex array read its places from here, beginning with this one.
    public void Bind(int first)
    {
        Rlgl.EnableVertexBuffer(id);
        for (uint row = 0; row < 4; row++)
        {
            Rlgl.SetVertexAttribute(FirstAttribute + row, 4, Float, false, sizeof(Matrix4x4), first * sizeof(Matrix4x4) + (int)row * 16);
            Rlgl.EnableVertexAttribute(FirstAttribute + row);
            Rlgl.SetVertexAttributeDivisor(FirstAttribute + row, 1);
        }
    }

    public void Dispose()
    {
        if (id != 0) Rlgl.UnloadVertexBuffer(id);
        (id, capacity, filled) = (0, 0, false);
    }
}
