using System.Runtime.InteropServices;

namespace Stage;

/// Tunes the C library's allocator for native memory outside the garbage collector: pictures and, with software rendering, textures and compiled shaders. On
/// most Linux systems it would otherwise keep much of the freed memory.
public static unsafe class NativeHeap
{
    const int TrimThreshold = -1, MmapThreshold = -3, MaxArenas = -8;

    const int Large = 80 << 10;

    /// In bytes: the size from which blocks get a mapping of their own, and how much freed memory each arena keeps. Software rendering allocates and frees some
    /// megabytes per frame, mostly in smaller blocks; keeping more would add up over the arenas.
    const int FrameMmapBytes = 1 << 20, Frames = 6 << 20;

    static readonly nint library = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint loaded) ? loaded : 0;

    /// Makes all threads share one arena, because memory freed in one arena can't be reused by the others. Call it first in the program: existing arenas
    /// remain.
    public static void Share() => Set(MaxArenas, 1);

    /// Returns large blocks to the system as soon as they are freed. By default the threshold rises to the largest block freed, so that pictures fragment the
    /// heap and the game keeps growing.
    internal static void ReturnLargeBlocks() => Set(MmapThreshold, Large);

    /// Keeps the memory of a frame allocated for the next one. Fetching it anew from the system makes software rendering three times slower.
    internal static void RetainFrameMemory()
    {
        Set(MmapThreshold, FrameMmapBytes);
        Set(TrimThreshold, Frames);
    }

    /// Returns the free pages of a fragmented heap to the system. Takes some milliseconds; any thread may call it.
    internal static void ReleaseFreePages()
    {
        if (Find("malloc_trim") is not 0 and var trim) ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    static void Set(int option, int value)
    {
        if (Find("mallopt") is not 0 and var set) ((delegate* unmanaged<int, int, int>)set)(option, value);
    }

    static nint Find(string name) => library != 0 && NativeLibrary.TryGetExport(library, name, out nint function) ? function : 0;
}
