using System.Runtime.InteropServices;

namespace Stage;

/// What lies outside the collector's memory: pictures, and textures and compiled programs where the processor draws.
/// The C library of most Linux systems keeps much of what was freed, unless it is told otherwise.
public static unsafe class OuterMemory
{
    const int TrimFrom = -1, MapFrom = -3, MostAreas = -8;

    const int Large = 80 << 10;

    /// Where the processor draws, each frame takes and frees some megabytes, most of them in smaller blocks than these.
    /// Every area keeps as much as a frame needs, so more would add up.
    const int LargerThanFrames = 1 << 20, Frames = 6 << 20;

    static readonly nint library = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint loaded) ? loaded : 0;

    /// The library gives each thread an area of its own, and what one has freed is of no use to the others.
    /// Areas that are there remain: call it before anything else.
    public static void Share() => Set(MostAreas, 1);

    /// Large blocks go back to the system when they are freed, but for large the library takes only what exceeds the largest one freed so far.
    /// Pictures then leave holes between small blocks, and the game grows by what it has shown.
    internal static void KeepLargeApart() => Set(MapFrom, Large);

    /// What a frame needs stays at hand for the next one: fetching it anew would make drawing three times slower.
    internal static void KeepFramesAtHand()
    {
        Set(MapFrom, LargerThanFrames);
        Set(TrimFrom, Frames);
    }

    /// Small blocks leave holes too, which go back only now. It takes some milliseconds, from any thread.
    internal static void GiveBackHoles()
    {
        if (Find("malloc_trim") is not 0 and var trim) ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    static void Set(int option, int value)
    {
        if (Find("mallopt") is not 0 and var set) ((delegate* unmanaged<int, int, int>)set)(option, value);
    }

    static nint Find(string name) => library != 0 && NativeLibrary.TryGetExport(library, name, out nint function) ? function : 0;
}
