using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// The program's one window. It steps the loop in real time and shows what stands on the stage.
public static class Window
{
    /// A longer frame counts as this long, so that nothing leaps after a pause. While nobody sees the game, all frames are.
    const double LongestStep = 0.1;

    /// A window that was covered may have lost its picture, and nobody says so: it is drawn again after so many seconds, whether there is anything new or not.
    const double LongestRest = 1;

    /// In seconds.
    const double BetweenForgetting = 10;

    /// Where the processor draws, textures and buffers come and go in the holes of memory, and soon have touched them all again.
    static double BetweenTidying => Gl.IsSoftware ? 5 : 60;

    /// What the system says when it has no display, or no OpenGL of the version that is needed.
    static readonly string[] refusals = ["GLFW: Error: 65550", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    static string? wanted;
    static Action? refused;
    static bool isMemoryShort, isMinimized;
    static (int Width, int Height, Color Background, bool IsFocused, bool IsPaused) drawn;
    static double drawnAt, drawnUntil, tidiedAt, forgotAt;

    /// The window's shape, a phone's, and the share of the monitor's height that it takes.
    const float Shape = 750f / 1624, ShareOfMonitor = 0.85f;

    /// A laptop has room to the sides instead: narrower than this, nobody likes to read.
    const float Narrowest = 400, WideShape = 1.6f;

    /// Shows where neither a camera nor a canvas draws.
    public static Color Background { get; set; } = Color.Black;

    /// While the player waits for the game, drawing takes at most half of the time. A graphics card hardly takes any;
    /// a processor that draws is needed for what the player waits for.
    public static bool IsInHurry { get; set; }

    /// Samples a pixel; 0 for one.
    public static int Smoothing { get; private set; }

    /// Shows the window, as large as suits the monitor unless a size is given, and runs until the application quits. Returns the exit code.
    /// With a shot, it saves what is on screen after so many seconds, then quits.
    public static int Run(Action start, (int Width, int Height)? size = null, Shot? shot = null)
    {
        // From here on whoever wants to draw waits for this window, and opens none of their own.
        IsShown = true;
        var (width, height) = size ?? (300, 480);
        // A processor would take longer to go over four samples of each pixel than for the whole canvas, even if nothing is drawn into them.
        Smoothing = Machine.MayHaveGraphicsCard ? 4 : 0;
        // Without AlwaysRun everything would stand still while the window is minimised, the connection to the server too.
        const ConfigFlags Always = ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow;
        if (!Open(width, height, Smoothing > 0 ? Always | ConfigFlags.Msaa4xHint : Always, static () => Environment.Exit(1)))
        {
            IsShown = false;
            return 1;
        }
        if (size is null) FitToMonitor();
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        // Otherwise the first picture would still have the size that the window was opened with.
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

    /// A picture is about to be taken, or was: what only developers see makes way for it.
    public static event Action<bool>? Photographing;

    /// Saves what the next frame shows.
    public static void Save(string path) => wanted = path;

    public static void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    /// Brings it before all others.
    public static void Raise()
    {
        Loop.TellPause(false);
        if (!IsShown) return;
        if (Raylib.IsWindowMinimized()) Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    static int Play(SkiaInWindow skia, Shot? shot)
    {
        using var endRequests = new EndRequests(static () => MainThread.Post(Loop.Quit));
        double last = Raylib.GetTime();
        while (!Loop.IsQuitting)
        {
            double started = Raylib.GetTime();
            Measure();
            WatchSize();
            WatchMemory();
            WindowInput.ReadMovement();
            Loop.BeginFrame(Math.Min(started - last, LongestStep));
            WindowInput.Listen();
            last = started;
            if (shot?.IsDue == true)
            {
                int code = Photograph(skia, shot) ? 0 : 1;
                Loop.Quit();
                return code;
            }
            if (ShallDraw(skia) || wanted is not null)
            {
                if (wanted is null) Draw(skia);
                else Photograph(skia, new(wanted, 0));
                wanted = null;
                // Raylib.EndDrawing would also save a picture in the folder that the game was started from, whenever F12 is pressed.
                Rlgl.DrawRenderBatchActive();
                Raylib.SwapScreenBuffer();
                WindowInput.Listen();
            }
            // There are still things to send to the graphics card, and pictures that cameras draw apart.
            else if (IsInHurry || isMinimized) Uploads.Step();
            else SpaceRenderer.DrawAll(windowToo: false);
            Loop.EndFrame();
            Rest(until: started + (Loop.IsPaused ? LongestStep : 1.0 / Loop.TargetFrameRate));
        }
        return 0;
    }

    /// The game alone is on it.
    static bool Photograph(SkiaInWindow skia, Shot shot)
    {
        Photographing?.Invoke(true);
        Draw(skia);
        bool isTaken = shot.Take(skia);
        Photographing?.Invoke(false);
        return isTaken;
    }

    static bool ShallDraw(SkiaInWindow skia)
    {
        if (isMinimized) return false;
        if (IsInHurry && Raylib.GetTime() < 2 * drawnUntil - drawnAt) return false;
        return HasNews(skia) || Raylib.GetTime() >= drawnAt + LongestRest;
    }

    static (int Width, int Height, Color Background, bool IsFocused, bool IsPaused) Seen =>
        (Machine.ScreenWidth, Machine.ScreenHeight, Background, Loop.IsFocused, Loop.IsPaused);

    /// Whether the window shows something else than a frame drawn now would.
    static bool HasNews(SkiaInWindow skia) => Canvas.HasNews || Seen != drawn || Camera.Active.Count > 0 && !skia.KnowsSpace;

    static void Draw(SkiaInWindow skia)
    {
        bool hasNews = HasNews(skia);
        (drawn, drawnAt) = (Seen, Raylib.GetTime());
        Raylib.BeginDrawing();
        SKColor ground = Background;
        Raylib.ClearBackground(new(ground.Red, ground.Green, ground.Blue, (byte)255));
        SpaceRenderer.DrawAll(windowToo: !skia.KnowsSpace);
        Gl.Finish(meanwhile: WindowInput.Listen);
        if (hasNews || !skia.ShowAgain()) skia.Draw(Machine.ScreenWidth, Machine.ScreenHeight, Canvas.DrawAll);
        if (Raylib.GetTime() >= forgotAt + BetweenForgetting)
        {
            Gl.ForgetPasses(meanwhile: WindowInput.Listen);
            forgotAt = Raylib.GetTime();
        }
        Gl.Finish(meanwhile: WindowInput.Listen);
        drawnUntil = Raylib.GetTime();
    }

    /// Whether a frame that is begun is drawn as well.
    public static bool IsShown { get; private set; }

    /// Whether it covers its monitor.
    public static bool IsFullScreen
    {
        get
        {
            if (!IsShown) return false;
            int monitor = Raylib.GetCurrentMonitor();
            return Raylib.GetScreenWidth() >= Raylib.GetMonitorWidth(monitor) && Raylib.GetScreenHeight() >= Raylib.GetMonitorHeight(monitor);
        }
    }

    /// Whether a window can be opened at all.
    public static bool HasDisplay => !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };

    /// A window that nobody sees, for drawing in space. It belongs to the thread that opens it and lasts as long as the program.
    internal static bool OpenHidden(Action refused) => Open(640, 480, default, refused);

    /// A frame in the studio, for measuring what frames cost.
    public static void StepHidden(double seconds = 1 / 60.0)
    {
        IsShown = true;
        Measure();
        Loop.BeginFrame(seconds);
        Raylib.BeginDrawing();
        SpaceRenderer.DrawAll();
        Raylib.EndDrawing();
        Loop.EndFrame();
        IsShown = false;
    }

    /// The same with the canvases before it, as the window shows it.
    internal static void StepHidden(SkiaInWindow skia)
    {
        IsShown = true;
        Measure();
        Loop.BeginFrame(1 / 60.0);
        Draw(skia);
        Raylib.EndDrawing();
        Loop.EndFrame();
        IsShown = false;
    }

    /// Tells of changes alone: developers can have the game believe that nobody sees it.
    static void WatchSize()
    {
        if (isMinimized == Raylib.IsWindowMinimized()) return;
        isMinimized = !isMinimized;
        Loop.TellPause(isMinimized);
    }

    /// Desktops warn nobody when their memory runs short, but the collector looks at it whenever it works.
    static void WatchMemory()
    {
        if (Loop.Frame % 60 != 59) return;
        var memory = GC.GetGCMemoryInfo();
        bool wasShort = isMemoryShort;
        isMemoryShort = memory.Index > 0 && memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
        if (isMemoryShort && !wasShort) Loop.TellLowMemory();
        if (Raylib.GetTime() < tidiedAt + BetweenTidying) return;
        tidiedAt = Raylib.GetTime();
        Task.Run(OuterMemory.GiveBackHoles);
    }

    /// Waits for the next frame. Clicks and keys that are shorter than a frame are heard on the way.
    static void Rest(double until)
    {
        while (until - Raylib.GetTime() is > 0.001 and var left)
        {
            // Nobody clicks on a window that isn't there.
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
        OuterMemory.KeepLargeApart();
        refused = ifRefused;
        Raylib.SetConfigFlags(flags | ConfigFlags.HiddenWindow);
        Raylib.InitWindow(width, height, Product.Name);
        refused = null;
        (Machine.GraphicsName, Machine.GraphicsMaker, Machine.GraphicsVersion) = Gl.Description;
        (Machine.GraphicsMakerId, Machine.GraphicsId, Machine.GraphicsMemoryInMegabytes) = Gl.Card;
        (Machine.ShaderLevel, Machine.HasComputeShaders) = Gl.Shaders;
        Machine.HasGraphicsCard = !Gl.IsSoftware;
        if (Gl.IsSoftware) OuterMemory.KeepFramesAtHand();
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
        if (size.X < Narrowest) size.X = Math.Max(size.X, Math.Min(size.Y * WideShape, room.X * ShareOfMonitor));
        var corner = Raylib.GetMonitorPosition(monitor) + (room - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    static void Measure()
    {
        // What is minimised has no size, and keeps its last one.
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
        if (refused is null || !Array.Exists(refusals, message.StartsWith)) return;
        Output.Error(message.StartsWith(refusals[0])
            ? "The display can't be reached, so no window can be opened."
            : "The window can't be opened: the graphics driver offers no OpenGL 3.3. Installing the newest driver, or Mesa on Linux, usually helps.");
        refused();
    }
}

/// A picture of the window to take once it has been open for a while.
public sealed class Shot(string path, double after)
{
    /// Whether what it is to show is there.
    public Func<bool> IsReady { get; init; } = static () => true;

    public bool IsDue => Raylib.GetTime() >= after && IsReady();

    /// False when there is nothing to see on it, or it can't be saved.
    internal bool Take(SkiaInWindow skia)
    {
        try
        {
            using var picture = skia.Read();
            using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
            WholeFile.Write(path, png.AsSpan());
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
