using System.Runtime.InteropServices;

namespace Stage;

/// Pictures, and textures where the processor draws, are large blocks of memory outside the collector's.
static unsafe class LargeBlocks
{
    const int MapFrom = -3;
    const int Large = 256 << 10;

    /// The C library of most Linux systems gives large blocks back to the system when they are freed, but takes for large only what exceeds
    /// the largest one freed so far. Pictures then leave holes between small blocks, and the game grows by what it has shown.
    public static void GiveBack()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, "mallopt", out nint option))
            ((delegate* unmanaged<int, int, int>)option)(MapFrom, Large);
    }
}
