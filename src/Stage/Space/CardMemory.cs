using System.Collections.Concurrent;
using Raylib_cs;

namespace Stage;

/// Something on the graphics card. It is freed when its owner says so, or soon after nobody holds the owner any more.
public sealed class CardMemory : IDisposable
{
    static readonly ConcurrentQueue<(Action<uint> Free, uint Id)> abandoned = [];
    static long bytes;
    static int count;

    readonly Action<uint> free;
    readonly long size;
    readonly Weight weight;

    internal CardMemory(uint id, long size, Action<uint> free)
    {
        (Id, this.size, this.free, weight) = (id, size, free, new(size));
        Interlocked.Add(ref bytes, size);
        Interlocked.Increment(ref count);
    }

    /// All that is on the card now.
    public static long Bytes => Volatile.Read(ref bytes);
    public static int Count => Volatile.Read(ref count);

    internal uint Id { get; private set; }

    public void Dispose()
    {
        if (Release() is > 0 and var id && Raylib.IsWindowReady()) free(id);
        weight.Dispose();
        GC.SuppressFinalize(this);
    }

    /// The collector has a thread of its own, and the card listens to one only.
    ~CardMemory()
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

    /// Lets go of everything on the card, and in memory, that nobody holds any more. It takes a moment; without it, that happens in its own time.
    public static void ReleaseUnused()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }

    /// Between frames, on the thread that draws.
    internal static void FreeAbandoned()
    {
        while (abandoned.TryDequeue(out var one)) one.Free(one.Id);
    }
}
