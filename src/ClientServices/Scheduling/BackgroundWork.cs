using System.Collections.Concurrent;
using Stage;

namespace Kinloft.Client.Services;

/// Runs slow jobs in order on a background thread, and their completion callbacks on the main thread in a later frame.
public sealed class BackgroundWork : Component
{
    static readonly TimeSpan maxDrainTime = TimeSpan.FromMinutes(2);
    static readonly TimeSpan drainPause = TimeSpan.FromMilliseconds(33);

    readonly ConcurrentQueue<Job> jobs = new();
    readonly ConcurrentQueue<Action> mainThreadWork = new();
    readonly SemaphoreSlim workReady = new(0);

    int unfinishedJobs;
    volatile bool isRunning;
    Thread? worker;

    /// Whether there is a background thread. Otherwise all work runs synchronously on the caller's thread.
    public static bool UseThread { get; set; } = !OperatingSystem.IsBrowser();

    /// In milliseconds.
    public static int ThreadTimeoutOnShutdown { get; set; } = 5000;

    /// Raised before and after every job and callback that was queued. The flag says whether it runs on the background thread.
    public static event Action<Action, bool>? OnWorkBegin;
    public static event Action<Action, bool>? OnWorkEnd;

    /// Whether any job is unfinished. A job is finished when its completion callback is queued.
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

    /// Blocks the main thread until all work is done.
    public void Drain(Action? onDrained = null)
    {
        long start = Environment.TickCount64;
        while (HasWorkRemaining || !mainThreadWork.IsEmpty)
        {
            if (Environment.TickCount64 - start >= maxDrainTime.TotalMilliseconds)
                throw new TimeoutException("Timeout while waiting for background work to finish - something never completed!");
            RunMainThreadWork();
            if (HasWorkRemaining) Thread.Sleep(drainPause);
        }
        onDrained?.Invoke();
    }

    /// Waits for the queued jobs, at most until the timeout, and stops the thread.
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

    /// Runs the callbacks that are queued by now; those that arrive meanwhile wait for the next frame. If one fails, the others still run.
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
