using System.Collections.Concurrent;
using Raylib_cs;

namespace Stage;

/// Owns an object on the graphics card, such as a texture or a buffer. Frees it when disposed of, or soon after the garbage collector has found it unused.
public sealed class GpuResource : IDisposable
{
    static readonly ConcurrentQueue<(Action<uint> Free, uint Id)> abandoned = [];
    static long bytes;
    static int count;

    readonly Action<uint> free;
    readonly long size;
    readonly Weight weight;

    internal GpuResource(uint id, long size, Action<uint> free)
    {
        (Id, this.size, this.free, weight) = (id, size, free, new(size));
        Interlocked.Add(ref bytes, size);
        Interlocked.Increment(ref count);
    }

    /// Total of all live GPU resources. Skia's cache and the shadow map aren't counted.
    public static long Bytes => Volatile.Read(ref bytes);
    public static int Count => Volatile.Read(ref count);

    internal uint Id { get; private set; }

    public void Dispose()
    {
        if (Release() is > 0 and var id && Raylib.IsWindowReady()) free(id);
        weight.Dispose();
        GC.SuppressFinalize(this);
    }

    /// Finaliser thread: OpenGL can only be called on the thread that draws, so the object is queued for it.
    ~GpuResource()
    {
        if (Release() is > 0 and var id) abandoned.Enqueue((free, id));
    }

    uint Release()
    {
        uint id = Id;
        if (id == 0) return 0;
        Id = 0;
        Interlocked.Add(ref bytes, -size);
        Interlocked.Decrement(ref count);
        return id;
    }

    /// Forces a garbage collection, to free unused native memory at once, and unused objects on the graphics card when it next draws. It blocks for a moment.
    public static void ReleaseUnused()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }

    /// Frees the queued objects. Called between frames, on the thread that draws.
    internal static void FreeAbandoned()
    {
        while (abandoned.TryDequeue(out var one)) one.Free(one.Id);
    }
}
