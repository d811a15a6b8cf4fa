using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// The program's only window. It runs the frame loop in real time, and shows the cameras' picture and the canvas.
public static class Window
{
    /// In seconds. A longer frame is passed on to the loop as this long, so that nothing leaps after a pause. It is also the length of a frame while the game
    /// is paused.
    const double MaxStepSeconds = 0.1;

    /// Seconds until an unchanged window is drawn again, because the system may lose the picture of a covered window without notice.
    const double MaxSecondsWithoutRedraw = 1;

    /// Seconds between two clean-ups of finished render passes.
    const double PassReleaseIntervalSeconds = 10;

    /// Seconds between two clean-ups of the native heap. Software rendering fragments it faster, since it keeps textures and buffers there.
    static double HeapCleanupIntervalSeconds => Gl.IsSoftware ? 5 : 60;

    /// Errors that raylib logs when there is no display (the first) or no suitable OpenGL version.
    static readonly string[] openingErrors = ["GLFW: Error: 65550", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    static string? screenshotPath;
    static Action? refused;
    static bool isMemoryShort, isMinimized;
    static (int Width, int Height, Color Background, bool IsFocused, bool IsPaused) drawnState;
    static double drawnAt, drawnUntil, heapCleanedAt, passesReleasedAt;

    /// Initial size: width over height, as of a phone, and the share of the monitor's height.
    const float Shape = 750f / 1624, ShareOfMonitor = 0.85f;

    /// On a low monitor, such as a laptop's, a phone's shape would be narrower than this and hard to read. The window then gets up to the wide shape.
    const float MinReadableWidth = 400, WideShape = 1.6f;

    /// Shows where neither a camera nor a canvas draws.
    public static Color Background { get; set; } = Color.Black;

    /// Set while the game is loading. Drawing then takes at most half of the time, because software rendering competes with loading for the CPU.
    public static bool IsGameLoading { get; set; }

    /// Multisampling: samples per pixel, or 0 without.
    public static int SamplesPerPixel { get; private set; }

    /// Shows the window, as large as suits the monitor unless a size is given, and runs until the application quits. Returns the exit code.
    /// With a shot, it saves what is on screen after so many seconds, then quits.
    public static int Run(Action start, (int Width, int Height)? size = null, Screenshot? shot = null)
    {
        // Race condition: set before the window opens, so that other threads wait for it instead of opening a hidden one.
        IsShown = true;
        var (width, height) = size ?? (300, 480);
        // Multisampling is off for software rendering: just resolving four samples per pixel takes longer than drawing the whole canvas.
        SamplesPerPixel = Machine.IsGraphicsCardLikely ? 4 : 0;
        // Without AlwaysRun everything would stand still while the window is minimised, the connection to the server too.
        const ConfigFlags Always = ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow;
        if (!Open(width, height, SamplesPerPixel > 0 ? Always | ConfigFlags.Msaa4xHint : Always, static () => Environment.Exit(1)))
        {
            IsShown = false;
            return 1;
        }
        if (size is null) FitToMonitor();
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        // Without this poll and swap, the first picture would still have the size that the window was opened with.
        Raylib.PollInputEvents();
        Raylib.SwapScreenBuffer();
        try
        {
            using var skia = SkiaInWindow.Open();
            MainThread.Claim();
            Speakers.Open();
            Measure();
            start();
            return Play(skia, shot);
        }
        catch (Exception exception)
        {
            Output.Exception(exception, $"The game can't go on: {exception.Message}");
            return 1;
        }
        finally
        {
            IsShown = false;
            Speakers.Close();
            Raylib.CloseWindow();
        }
    }

    /// Raised with true before a screenshot and with false after it, so that developers' overlays can hide.
    public static event Action<bool>? Photographing;

    /// Saves a screenshot of the next frame.
    public static void Save(string path) => screenshotPath = path;

    public static void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    public static void Raise()
    {
        Loop.SetPaused(false);
        if (!IsShown) return;
        if (Raylib.IsWindowMinimized()) Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    static int Play(SkiaInWindow skia, Screenshot? shot)
    {
        using var shutdownSignals = new ShutdownSignals(static () => MainThread.Post(Loop.Quit));
        double last = Raylib.GetTime();
        while (!Loop.IsQuitting)
        {
            double started = Raylib.GetTime();
            Measure();
            CheckMinimized();
            WatchMemory();
            WindowInput.ReadMovement();
            Loop.BeginFrame(Math.Min(started - last, MaxStepSeconds));
            WindowInput.Listen();
            last = started;
            if (shot?.IsDue == true)
            {
                int code = TakeScreenshot(skia, shot) ? 0 : 1;
                Loop.Quit();
                return code;
            }
            if (ShouldDraw(skia) || screenshotPath is not null)
            {
                if (screenshotPath is null) Draw(skia);
                else TakeScreenshot(skia, new(screenshotPath, 0));
                screenshotPath = null;
                // Replaces Raylib.EndDrawing, which also saves a screenshot in the working directory whenever F12 is pressed.
                Rlgl.DrawRenderBatchActive();
                Raylib.SwapScreenBuffer();
                WindowInput.Listen();
            }
            // Even without a new frame, uploads to the graphics card go on, and cameras draw into their textures.
            else if (IsGameLoading || isMinimized) Uploads.Step();
            else SpaceRenderer.DrawAll(windowToo: false);
            Loop.EndFrame();
            Rest(until: started + (Loop.IsPaused ? MaxStepSeconds : 1.0 / Loop.TargetFrameRate));
        }
        return 0;
    }

    /// Takes a screenshot without the developers' overlays.
    static bool TakeScreenshot(SkiaInWindow skia, Screenshot shot)
    {
        Photographing?.Invoke(true);
        Draw(skia);
        bool isTaken = shot.Take(skia);
        Photographing?.Invoke(false);
        return isTaken;
    }

    static bool ShouldDraw(SkiaInWindow skia)
    {
        if (isMinimized) return false;
        if (IsGameLoading && Raylib.GetTime() < 2 * drawnUntil - drawnAt) return false;
        return HasChanged(skia) || Raylib.GetTime() >= drawnAt + MaxSecondsWithoutRedraw;
    }

    static (int Width, int Height, Color Background, bool IsFocused, bool IsPaused) Seen =>
        (Machine.ScreenWidth, Machine.ScreenHeight, Background, Loop.IsFocused, Loop.IsPaused);

    /// Whether a new frame would look different from what the window shows.
    static bool HasChanged(SkiaInWindow skia) => Canvas.NeedsRedraw || Seen != drawnState || Camera.Active.Count > 0 && !skia.HasCachedScene;

    static void Draw(SkiaInWindow skia)
    {
        bool hasNews = HasChanged(skia);
        (drawnState, drawnAt) = (Seen, Raylib.GetTime());
        Raylib.BeginDrawing();
        SKColor ground = Background;
        Raylib.ClearBackground(new(ground.Red, ground.Green, ground.Blue, (byte)255));
        SpaceRenderer.DrawAll(windowToo: !skia.HasCachedScene);
        Gl.Finish(meanwhile: WindowInput.Listen);
        if (hasNews || !skia.ShowAgain()) skia.Draw(Machine.ScreenWidth, Machine.ScreenHeight, Canvas.DrawAll);
        if (Raylib.GetTime() >= passesReleasedAt + PassReleaseIntervalSeconds)
        {
            Gl.ReleaseRenderPasses(meanwhile: WindowInput.Listen);
            passesReleasedAt = Raylib.GetTime();
        }
        Gl.Finish(meanwhile: WindowInput.Listen);
        drawnUntil = Raylib.GetTime();
    }

    /// Draws a texture over the whole window, whose size raylib expects in units of its own instead of pixels.
    internal static void DrawTexture(uint id, int width, int height, bool isUpsideDown = false)
    {
        var texture = new Texture2D { Id = id, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        var window = new Raylib_cs.Rectangle(0, 0, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.DrawTexturePro(texture, new(0, 0, width, isUpsideDown ? -height : height), window, default, 0, Raylib_cs.Color.White);
        Rlgl.DrawRenderBatchActive();
    }

    /// Whether frames are being drawn, in the visible window or for a measurement.
    public static bool IsShown { get; private set; }

    public static bool IsFullScreen
    {
        get
        {
            if (!IsShown) return false;
            int monitor = Raylib.GetCurrentMonitor();
            return Raylib.GetScreenWidth() >= Raylib.GetMonitorWidth(monitor) && Raylib.GetScreenHeight() >= Raylib.GetMonitorHeight(monitor);
        }
    }

    public static bool HasDisplay => !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };

    /// Opens an invisible window for off-screen rendering. It belongs to the thread that opens it, and lasts as long as the program.
    internal static bool OpenHidden(Action refused) => Open(640, 480, default, refused);

    /// Runs and draws one frame of the 3D scene in the invisible window, for benchmarks.
    public static void StepHidden(double seconds = 1 / 60.0) => StepHidden(seconds, static () =>
    {
        Raylib.BeginDrawing();
        SpaceRenderer.DrawAll();
    });

    /// Runs and draws one frame with the canvas over the 3D scene, in the invisible window.
    internal static void StepHidden(SkiaInWindow skia) => StepHidden(1 / 60.0, () => Draw(skia));

    static void StepHidden(double seconds, Action draw)
    {
        IsShown = true;
        Measure();
        Loop.BeginFrame(seconds);
        draw();
        Raylib.EndDrawing();
        Loop.EndFrame();
        IsShown = false;
    }

    /// Reports only changes, so that it doesn't undo a pause that developers simulate.
    static void CheckMinimized()
    {
        if (isMinimized == Raylib.IsWindowMinimized()) return;
        isMinimized = !isMinimized;
        Loop.SetPaused(isMinimized);
    }

    /// Low memory warning: desktop systems send none, but the garbage collector measures the memory load whenever it runs.
    static void WatchMemory()
    {
        if (Loop.Frame % 60 != 59) return;
        var memory = GC.GetGCMemoryInfo();
        bool wasShort = isMemoryShort;
        isMemoryShort = memory.Index > 0 && memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
        if (isMemoryShort && !wasShort) Loop.RaiseLowMemory();
        if (Raylib.GetTime() < heapCleanedAt + HeapCleanupIntervalSeconds) return;
        heapCleanedAt = Raylib.GetTime();
        Task.Run(NativeHeap.ReleaseFreePages);
    }

    /// Waits for the next frame. Input is polled meanwhile, so that clicks and keys shorter than a frame aren't missed.
    static void Rest(double until)
    {
        while (until - Raylib.GetTime() is > 0.001 and var left)
        {
            // A minimised window gets no clicks, so the whole wait is one sleep.
            Thread.Sleep(isMinimized ? (int)(left * 1000) : left > 0.006 ? 4 : 1);
            WindowInput.Listen();
        }
    }

    /// Opens a window that isn't shown yet. When the system refuses it, raylib would crash next: the given action must not return.
    static unsafe bool Open(int width, int height, ConfigFlags flags, Action ifRefused)
    {
        Raylib.SetTraceLogCallback(&Trace);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (!HasDisplay)
        {
            Output.Error("There is no display to open a window on. Start the game from a desktop session, or under a virtual screen such as xvfb-run.");
            return false;
        }
        NativeHeap.ReturnLargeBlocks();
        refused = ifRefused;
        Raylib.SetConfigFlags(flags | ConfigFlags.HiddenWindow);
        Raylib.InitWindow(width, height, Product.Name);
        refused = null;
        (Machine.GraphicsName, Machine.GraphicsMaker, Machine.GraphicsVersion) = Gl.Description;
        (Machine.GraphicsMakerId, Machine.GraphicsId, Machine.GraphicsMemoryInMegabytes) = Gl.Card;
        (Machine.ShaderLevel, Machine.HasComputeShaders) = Gl.ShaderSupport;
        Machine.HasGraphicsCard = !Gl.IsSoftware;
        if (Gl.IsSoftware) NativeHeap.RetainFrameMemory();
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(300, 480);
        return true;
    }

    /// Monitors are known only once there is a window.
    static void FitToMonitor()
    {
        int monitor = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = new Vector2(Shape, 1) * room.Y * ShareOfMonitor;
        if (size.X < MinReadableWidth) size.X = Math.Max(size.X, Math.Min(size.Y * WideShape, room.X * ShareOfMonitor));
        var corner = Raylib.GetMonitorPosition(monitor) + (room - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    static void Measure()
    {
        // A minimised window reports no size: the last one stays.
        if (Raylib.IsWindowMinimized()) return;
        (Machine.ScreenWidth, Machine.ScreenHeight) = (Math.Max(1, Raylib.GetRenderWidth()), Math.Max(1, Raylib.GetRenderHeight()));
        Machine.DotsPerInch = 96 * Raylib.GetWindowScaleDPI().X;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static unsafe void Trace(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (level >= (int)TraceLogLevel.Error) Output.Error(message);
        else Output.Warn(message);
        if (refused is null || !Array.Exists(openingErrors, message.StartsWith)) return;
        Output.Error(message.StartsWith(openingErrors[0])
            ? "The display can't be reached, so no window can be opened."
            : "The window can't be opened: the graphics driver offers no OpenGL 3.3. Installing the newest driver, or Mesa on Linux, usually helps.");
        refused();
    }
}

/// A screenshot to take once the window has been open for the given number of seconds.
public sealed class Screenshot(string path, double after)
{
    /// Whether the content of the screenshot has loaded.
    public Func<bool> IsReady { get; init; } = static () => true;

    public bool IsDue => Raylib.GetTime() >= after && IsReady();

    /// Returns false if the screenshot is blank or can't be saved.
    internal bool Take(SkiaInWindow skia)
    {
        try
        {
            using var picture = skia.Read();
            using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
            AtomicFile.Write(path, png.AsSpan());
            if (!IsBlank(MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan()))) return true;
            Output.Error($"The window shows nothing: {path} is blank.");
            return false;
        }
        catch (IOException exception)
        {
            Output.Exception(exception, $"The picture can't be saved: {exception.Message}");
            return false;
        }
    }

    static bool IsBlank(ReadOnlySpan<uint> pixels) => !pixels.ContainsAnyExcept(pixels[0]);
}
