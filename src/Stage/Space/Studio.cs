using System.Collections.Concurrent;

namespace Stage;

/// Draws in space for whoever needs a picture, from any thread: in the program's window, or in a hidden one where there is none.
/// A process has one window, so a program that shows its own must have begun with that before.
public static class Studio
{
    /// Photographs are drawn this much larger, so that edges become smooth.
    const int Finer = 2;

    /// After so long without a picture to draw, more aren't expected soon.
    static readonly TimeSpan Lull = TimeSpan.FromSeconds(5);

    static readonly Lazy<BlockingCollection<Action>?> hidden = new(OpenHidden);

    /// Held while the graphics driver is at work. The program's end waits for that: it would take the driver down in the middle, and crash.
    static readonly Lock driver = new();
    static readonly TimeSpan longestWork = TimeSpan.FromSeconds(10);

    [ThreadStatic]
    static bool isHidden;

    /// Whether one can draw right here.
    public static bool IsHere => isHidden || Window.IsShown && MainThread.IsCurrent;

    /// Fails where there is no display.
    public static Task<T> Draw<T>(Func<T> draw)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        if (IsHere) Try();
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

    /// The same for what is put up only for the picture: whoever steps frames or draws meanwhile never meets it.
    public static Task<T> DrawApart<T>(Func<T> draw) => Draw(() => Cast.PlayApart(draw));

    /// What the scene's camera sees, as a JPEG. To be called where one can draw.
    public static byte[] Photograph(SceneObject scene, int width, int height)
    {
        using var picture = Photograph(scene.Below<Camera>()!, width, height);
        return picture.ToJpeg();
    }

    /// What the camera sees; clear where it clears to nothing.
    public static Picture Photograph(Camera camera, int width, int height)
    {
        using var target = new RenderTexture(width * Finer, height * Finer);
        camera.Target = target;
        camera.Render();
        using var large = target.Read();
        return large.Resize(width, height);
    }

    /// The graphics card answers only the thread that opened the window, so that one does all the work.
    static BlockingCollection<Action>? OpenHidden()
    {
        if (!Window.HasDisplay) return null;
        var jobs = new BlockingCollection<Action>();
        var opened = new TaskCompletionSource<bool>();
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => driver.TryEnter(longestWork);
        new Thread(() =>
        {
            driver.Enter();
            bool isOpen = Window.OpenHidden(refused: () =>
            {
                driver.Exit();
                opened.SetResult(false);
                Thread.Sleep(Timeout.Infinite);
            });
            driver.Exit();
            opened.SetResult(isOpen);
            isHidden = true;
            while (true)
            {
                if (!jobs.TryTake(out var job, Lull))
                {
                    OuterMemory.GiveBackHoles();
                    job = jobs.Take();
                }
                lock (driver)
                {
                    CardMemory.FreeAbandoned();
                    job();
                }
            }
        })
        { IsBackground = true, Name = "studio" }.Start();
        return opened.Task.Result ? jobs : null;
    }
}
