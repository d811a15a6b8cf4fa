using System.Runtime.CompilerServices;
using Stage;

namespace Kinloft.Client.Services;

/// Switches an async method between the main thread and background threads: `await Scheduler.SwitchToBackground();`
public static class Scheduler
{
    public static bool IsOnMainThread => MainThread.IsCurrent;
    public static bool IsBackgroundThread => Thread.CurrentThread.IsBackground && !IsOnMainThread;

    public static void Initialize()
    {
        if (!IsOnMainThread) throw new InvalidOperationException("This class must be initialized from the main thread.");
    }

    public static void QueueBackgroundWork(Action action) => ThreadPool.QueueUserWorkItem(static work => work(), action, preferLocal: false);

    public static MainThreadAwaitable SwitchToMainThread() => default;
    public static BackgroundAwaitable SwitchToBackground() => default;

    /// Awaits the task and continues on a background thread, whichever thread completes the task.
    public static TaskBackgroundAwaitable ConfigureBackgroundAwait(Task task) => new(task);
}

public readonly struct MainThreadAwaitable : INotifyCompletion
{
    public MainThreadAwaitable GetAwaiter() => this;
    public bool IsCompleted => Scheduler.IsOnMainThread;
    public void OnCompleted(Action continuation) => MainThread.Post(continuation);
    public void GetResult() { }
}

public readonly struct BackgroundAwaitable : INotifyCompletion
{
    public BackgroundAwaitable GetAwaiter() => this;
    public bool IsCompleted => Scheduler.IsBackgroundThread;
    public void OnCompleted(Action continuation) => Scheduler.QueueBackgroundWork(continuation);
    public void GetResult() { }
}

public readonly struct TaskBackgroundAwaitable(Task task) : INotifyCompletion
{
    public TaskBackgroundAwaitable GetAwaiter() => this;
    public bool IsCompleted => Scheduler.IsBackgroundThread && task.IsCompleted;

    public void OnCompleted(Action continuation) => task.ConfigureAwait(false).GetAwaiter().OnCompleted(() =>
    {
        if (Scheduler.IsBackgroundThread) continuation();
        else Scheduler.QueueBackgroundWork(continuation);
    });

    public void GetResult() => task.GetAwaiter().GetResult();
}
