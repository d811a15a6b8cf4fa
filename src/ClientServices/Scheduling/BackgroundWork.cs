using System.Collections.Concurrent;
using Stage;

namespace Kinloft.Client.Services;

/// Keeps slow work off the frames: one thread runs the jobs in order, and what they lead to happens on the main thread, a frame or more later.
public sealed class BackgroundWork : Component
{
    static readonly TimeSpan longestDrain = TimeSpan.FromMinutes(2);
    static readonly TimeSpan drainPause = TimeSpan.FromMilliseconds(33);

    readonly ConcurrentQueue<Job> jobs = new();
    readonly ConcurrentQueue<Action> mainThreadWork = new();
    readonly SemaphoreSlim workReady = new(0);

    int unfinishedJobs;
    volatile bool isRunning;
    Thread? worker;

    /// Off, everything runs at once on the caller's thread.
    public static bool UseThread { get; set; } = !OperatingSystem.IsBrowser();

    /// In milliseconds.
    public static int ThreadTimeoutOnShutdown { get; set; } = 5000;

    /// Hears of every job and every piece of main-thread work, and whether it runs on a worker.
    public static event Action<Action, bool>? OnWorkBegin;
    public static event Action<Action, bool>? OnWorkEnd;

    /// Until the last job has handed over its completion.
    public bool HasWorkRemaining => Volatile.Read(ref unfinishedJobs) > 0;

    public bool IsWorkerThread => UseThread && Thread.CurrentThread == worker;
    public bool IsMainThread => !UseThread || MainThread.IsCurrent;

    public override void OnStart()
    {
        isRunning = true;
        if (!UseThread) return;
        worker = new(Work) { Name = "KinloftBackgroundWork", IsBackground = true };
        worker.Start();
    }

    public override void OnUpdate() => RunMainThreadWork();

    public void ScheduleBackgroundWork(Action work, Action? onComplete = null)
    {
        if (!UseThread)
        {
            work();
            onComplete?.Invoke();
            return;
        }
        Interlocked.Increment(ref unfinishedJobs);
        jobs.Enqueue(new(work, onComplete));
        workReady.Release();
    }

    public void ExecuteInMainThread(Action work)
    {
        if (IsMainThread) work();
        else mainThreadWork.Enqueue(work);
    }

    /// Holds the main thread until nothing is left to do.
    public void Drain(Action? onDrained = null)
    {
        long start = Environment.TickCount64;
        while (HasWorkRemaining || !mainThreadWork.IsEmpty)
        {
            if (Environment.TickCount64 - start >= longestDrain.TotalMilliseconds)
                throw new TimeoutException("Timeout while waiting for background work to finish - something never completed!");
            RunMainThreadWork();
            if (HasWorkRemaining) Thread.Sleep(drainPause);
        }
        onDrained?.Invoke();
    }

    /// Lets the worker finish what it has been given, for as long as the time-out allows.
    public void ShutDown(Action? onComplete = null)
    {
        if (isRunning)
        {
            isRunning = false;
            workReady.Release();
            worker?.Join(ThreadTimeoutOnShutdown);
            Destroy();
        }
        onComplete?.Invoke();
    }

    public override void OnDestroy()
    {
        isRunning = false;
        workReady.Release();
    }

    public void Log(string? message) => Log(LogLevel.Info, message);
    public void LogWarning(string? message) => Log(LogLevel.Warn, message);
    public void LogError(string? message) => Log(LogLevel.Error, message);

    public void Log(LogLevel level, string? message)
    {
        if (IsWorkerThread && message is not null)
            message += " - NOTE: logging from background workers is expensive and shouldn't be done in production builds";
        if (IsWorkerThread) ExecuteInMainThread(Write);
        else Write();

        void Write()
        {
            if (level >= LogLevel.Error) Output.Error(message ?? "");
            else if (level == LogLevel.Warn) Output.Warn(message ?? "");
            else Output.Info(message ?? "");
        }
    }

    void Work()
    {
        do
        {
            workReady.Wait();
            if (jobs.TryDequeue(out var job)) Run(job);
        }
        while (isRunning || !jobs.IsEmpty);
    }

    void Run(Job job)
    {
        try { Announce(job.Work, onWorker: true); }
        catch (Exception exception) { LogError($"Exception running background job: {exception}\n for job {job}"); }
        if (job.Completion is not null) mainThreadWork.Enqueue(job.Completion);
        Interlocked.Decrement(ref unfinishedJobs);
    }

    /// What comes in meanwhile waits for the next frame. A failure keeps nothing behind it from running.
    void RunMainThreadWork()
    {
        for (int left = mainThreadWork.Count; left > 0 && mainThreadWork.TryDequeue(out var work); left--)
            try { Announce(work, onWorker: false); }
            catch (Exception exception) { Output.Exception(exception, $"Exception executing work on main thread: {exception.Message}"); }
    }

    static void Announce(Action work, bool onWorker)
    {
        OnWorkBegin?.Invoke(work, onWorker);
        work();
        OnWorkEnd?.Invoke(work, onWorker);
    }

    readonly record struct Job(Action Work, Action? Completion);
}
