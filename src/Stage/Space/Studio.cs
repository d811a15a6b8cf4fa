using System.Collections.Concurrent;

namespace Stage;

/// Off-screen rendering for any thread, in the program's window or else in a hidden one. A process can have only one window, so a program that shows its own
/// must have opened it before.
public static class Studio
{
    /// Supersampling: photographs are drawn this much larger and then scaled down, for smooth edges.
    const int Supersampling = 2;

    /// Idle time after which the native heap is cleaned up.
    static readonly TimeSpan IdleTimeBeforeCleanup = TimeSpan.FromSeconds(5);

    static readonly Lazy<BlockingCollection<Action>?> hidden = new(OpenHidden);

    /// Held while the graphics driver is at work. The end of the process waits for that, because unloading the driver in the middle of a call crashes.
    static readonly Lock driverLock = new();
    static readonly TimeSpan driverExitTimeout = TimeSpan.FromSeconds(10);

    [ThreadStatic]
    static bool isHidden;

    /// Whether the current thread can draw.
    public static bool CanDraw => isHidden || Window.IsShown && MainThread.IsCurrent;

    /// Runs the function on the thread that draws. Fails without a display.
    public static Task<T> Draw<T>(Func<T> draw)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        if (CanDraw) Try();
        else if (Window.IsShown) MainThread.Post(Try);
        else if (hidden.Value is { } jobs) jobs.Add(Try);
        else done.SetException(new PlatformNotSupportedException("There is no display to draw on, not even a virtual one such as xvfb-run gives."));
        return done.Task;

        void Try()
        {
            try { done.SetResult(draw()); }
            catch (Exception exception) { done.SetException(exception); }
        }
    }

    /// Like Draw, but in an empty scene of its own, which frames and drawings on other threads don't see.
    public static Task<T> DrawIsolated<T>(Func<T> draw) => Draw(() => Cast.RunIsolated(draw));

    /// Photographs what the scene's camera sees, as a JPEG. Call it on the thread that draws.
    public static byte[] Photograph(SceneObject scene, int width, int height)
    {
        using var picture = Photograph(scene.Below<Camera>()!, width, height);
        return picture.ToJpeg();
    }

    /// Photographs what the camera sees. Transparent where its clear colour is.
    public static Picture Photograph(Camera camera, int width, int height)
    {
        using var target = new RenderTexture(width * Supersampling, height * Supersampling);
        camera.Target = target;
        camera.Render();
        using var large = target.Read();
        return large.Resize(width, height);
    }

    /// Starts the thread that opens the hidden window and does all the drawing, since OpenGL only works on the thread of the window.
    static BlockingCollection<Action>? OpenHidden()
    {
        if (!Window.HasDisplay) return null;
        var jobs = new BlockingCollection<Action>();
        var opened = new TaskCompletionSource<bool>();
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => driverLock.TryEnter(driverExitTimeout);
        new Thread(() =>
        {
            driverLock.Enter();
            bool isOpen = Window.OpenHidden(refused: () =>
            {
                driverLock.Exit();
                opened.SetResult(false);
                Thread.Sleep(Timeout.Infinite);
            });
            driverLock.Exit();
            opened.SetResult(isOpen);
            isHidden = true;
            while (true)
            {
                if (!jobs.TryTake(out var job, IdleTimeBeforeCleanup))
                {
                    NativeHeap.ReleaseFreePages();
                    job = jobs.Take();
                }
                lock (driverLock)
                {
                    GpuResource.FreeAbandoned();
                    job();
                }
            }
        })
        { IsBackground = true, Name = "studio" }.Start();
        return opened.Task.Result ? jobs : null;
    }
}
