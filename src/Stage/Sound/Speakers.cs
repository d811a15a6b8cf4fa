using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

/// The computer's sound output. Without one, sources play in silence and everything else goes on as usual.
static unsafe class Speakers
{
    /// Long enough to outlast a slow frame.
    public const int BufferFrames = 8192;

    /// What is still in the buffer is played to its end, which takes a fifth of a second.
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(2);

    public static bool Work { get; private set; }

    /// Some systems take a while, so nobody waits for it.
    public static void Open() => Task.Run(static () =>
    {
        SilenceAlsa();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) Output.Warn("No sound device answers: the game runs silent.");
        else
        {
            Raylib.SetAudioStreamBufferSizeDefault(BufferFrames);
            Work = true;
        }
    });

    /// When the system's sound server has been restarted meanwhile, its old device never lets go. The program ends all the same.
    public static void Close()
    {
        if (Work) Task.Run(Raylib.CloseAudioDevice).Wait(longestEnd);
        Work = false;
    }

    /// Linux's sound library writes thirty lines to the console when there is no sound card.
    static void SilenceAlsa()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out nint alsa)) return;
        var setHandler = (delegate* unmanaged<void*, int>)NativeLibrary.GetExport(alsa, "snd_lib_error_set_handler");
        setHandler((delegate* unmanaged[Cdecl]<sbyte*, int, sbyte*, int, sbyte*, void>)&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(sbyte* file, int line, sbyte* function, int error, sbyte* format) { }
}
