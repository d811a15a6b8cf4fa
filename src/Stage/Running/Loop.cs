using System.Diagnostics;

namespace Stage;

/// The frame loop and its clocks. A window steps it in real time; a test steps it by hand, as fast as it likes.
public static class Loop
{
    static readonly Stopwatch sinceStart = Stopwatch.StartNew();

    /// Time between the start of the process and of this class, mostly the runtime's own start-up.
    static readonly TimeSpan beforeStart = DateTime.Now - Process.GetCurrentProcess().StartTime;

    /// In ticks. The offset of UtcNow from the system clock, and in a test the system time of the last Reset, which replaces that clock.
    static long clockOffsetTicks, resetTicks;

    public static long Frame { get; private set; }

    /// Seconds of game time since the start, and in this frame. TimeScale stretches both.
    public static double Now { get; private set; }
    public static float Delta { get; private set; }

    public static double UnscaledNow { get; private set; }
    public static float UnscaledDelta { get; private set; }

    public static float TimeScale { get; set; } = 1;

    /// Time that the main thread has spent on this frame, without drawing. While a frame has only begun, it is that of the previous one.
    public static TimeSpan FrameWorkTime { get; private set; }

    /// Real seconds since the process started, independent of the frames. In a test, the frames' own time replaces them.
    public static double RealTime => IsTest ? UnscaledNow : (beforeStart + sinceStart.Elapsed).TotalSeconds;

    /// The current UTC time for the game, its services and its server. Setting it moves the clock for all of them; in a test, it advances with the frames.
    public static DateTime UtcNow
    {
        // In a test, each read advances the clock by a tick, so that successive timestamps differ.
        get => new(SystemTime + (IsTest ? Interlocked.Increment(ref clockOffsetTicks) : Volatile.Read(ref clockOffsetTicks)), DateTimeKind.Utc);
        set => Volatile.Write(ref clockOffsetTicks, value.ToUniversalTime().Ticks - SystemTime);
    }

    static bool IsTest => resetTicks != 0;
    static long SystemTime => IsTest ? resetTicks : DateTime.UtcNow.Ticks;

    public static int TargetFrameRate { get; set; } = 60;

    public static bool IsFocused { get; private set; } = true;
    public static bool IsPaused { get; private set; }

    public static event Action<bool>? FocusChanged;
    public static event Action<bool>? PauseChanged;
    public static event Action? Quitting;
    public static event Action? LowMemory;

    /// Set once the application was asked to close; the window ends after the frame.
    public static bool IsQuitting { get; private set; }

    public static void Step(double seconds = 1 / 60.0)
    {
        BeginFrame(seconds);
        EndFrame();
    }

    internal static void BeginFrame(double seconds)
    {
        long began = Stopwatch.GetTimestamp();
        MainThread.Claim();
        Frame++;
        UnscaledDelta = (float)seconds;
        UnscaledNow += seconds;
        Delta = (float)(seconds * TimeScale);
        Now += seconds * TimeScale;
        if (IsTest) Interlocked.Add(ref clockOffsetTicks, (long)(seconds * TimeSpan.TicksPerSecond));

        MainThread.Drain();
        var cast = Cast.Current;
        StartNew(cast.Unstarted);
        cast.Updated.Call();
        Routines.Step(atEndOfFrame: false);
        Tweens.Step(seconds * TimeScale, seconds);
        // Components that were added during this frame are started before it is drawn.
        StartNew(cast.Unstarted);
        cast.UpdatedLate.Call();
        FrameWorkTime = Stopwatch.GetElapsedTime(began);
    }

    /// After the window has drawn.
    internal static void EndFrame()
    {
        long began = Stopwatch.GetTimestamp();
        Routines.Step(atEndOfFrame: true);
        Scene.DestroyPending();
        FrameWorkTime += Stopwatch.GetElapsedTime(began);
    }

    static void StartNew(List<Component> unstarted)
    {
        for (int i = 0; i < unstarted.Count; i++)
        {
            var component = unstarted[i];
            if (component.HasStarted || !component.IsActiveAndEnabled) continue;
            component.HasStarted = true;
            Guard.Call(component, static c => c.OnStart());
        }
        unstarted.Clear();
    }

    internal static void Enlist(Component component)
    {
        var (callbacks, cast) = (LoopCallbacks.Of(component), Cast.Current);
        if (callbacks.Start && !component.HasStarted) cast.Unstarted.Add(component);
        if (callbacks.Update) cast.Updated.Add(component);
        if (callbacks.LateUpdate) cast.UpdatedLate.Add(component);
    }

    internal static void Dismiss(Component component)
    {
        var (callbacks, cast) = (LoopCallbacks.Of(component), Cast.Current);
        if (callbacks.Update) cast.Updated.Remove(component);
        if (callbacks.LateUpdate) cast.UpdatedLate.Remove(component);
    }

    public static void SetFocused(bool focused)
    {
        if (IsFocused == focused) return;
        IsFocused = focused;
        Guard.Tell(FocusChanged, focused);
    }

    public static void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        Guard.Tell(PauseChanged, paused);
    }

    public static void RaiseLowMemory() => Guard.Tell(LowMemory);

    public static void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        Guard.Tell(Quitting);
    }

    /// Returns to an empty scene for the next test. From then on, time advances with the frames alone.
    public static void Reset()
    {
        Scene.Reset();
        Routines.Reset();
        Tweens.Reset();
        Templates.Reset();
        MainThread.Reset();
        DebugLines.Reset();
        Pointers.Reset();
        Keyboard.Reset();
        Links.Reset();
        Cast.Current.Unstarted.Clear();
        (Frame, Now, UnscaledNow, Delta, UnscaledDelta, TimeScale, TargetFrameRate) = (0, 0, 0, 0, 0, 1, 60);
        (resetTicks, clockOffsetTicks) = (DateTime.UtcNow.Ticks, 0);
        (IsFocused, IsPaused, IsQuitting) = (true, false, false);
        (FocusChanged, PauseChanged, Quitting, LowMemory) = (null, null, null, null);
    }

    internal struct Update : ILoopCallback { public static void Make(Component component) => component.OnUpdate(); }
    internal struct LateUpdate : ILoopCallback { public static void Make(Component component) => component.OnLateUpdate(); }
}
