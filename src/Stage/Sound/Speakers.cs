using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

/// The computer's sound output. Without one, sources play in silence and everything else goes on as usual.
static unsafe class Speakers
{
    /// Long enough to outlast a slow frame.
    public const int BufferFrames = 8192;

    /// Timeout for closing the audio device, which first plays what is left in the buffer, a fifth of a second.
    static readonly TimeSpan closeTimeout = TimeSpan.FromSeconds(2);

    public static bool Work { get; private set; }

    /// Opens the audio device in the background, since some systems take a while.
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

    /// Closes the audio device. The timeout is for a sound server that was restarted meanwhile, whose old device never closes.
    public static void Close()
    {
        if (Work) Task.Run(Raylib.CloseAudioDevice).Wait(closeTimeout);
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
