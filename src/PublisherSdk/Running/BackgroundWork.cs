using System.Collections;
using System.Threading.Channels;

namespace Aldervane.Common;

/// Runs jobs one after the other on a worker thread, and abandons a job that doesn't end after its timeout.
public sealed class BackgroundWork : AbstractServiceBehaviour, IBackgroundWork
{
    const int GracefulShutdownMaxSeconds = 15;
    const int TimeoutJobMilliseconds = 10000;

    /// Grace period in which a timed-out job can react to its cancellation.
    const int CancellationGraceMilliseconds = 500;

    const string LoggingCostNote = " - NOTE: logging from background workers is expensive and shouldn't be done in production builds";

    readonly Channel<Job> pendingJobs = Channel.CreateUnbounded<Job>();
    readonly Thread workerThread;
    volatile CancellationTokenSource? time;
    int unfinishedJobs;
    bool isStarted, isShutDown;

    public BackgroundWork(IEngineFacade engineFacade) : base(engineFacade) =>
        workerThread = new(Work) { Name = "Corrowin-WorkerThread", IsBackground = true };

    public bool IsMainThread => MainThread.IsCurrent;
    public bool IsWorkerThread => !IsMainThread;

    /// Whether a job is queued or running. A job counts until its completion callback has been posted to the main thread.
    public bool HasWorkRemaining => Volatile.Read(ref unfinishedJobs) > 0;

    public override int Priority() => 10000;

    public override void OnStart()
    {
        workerThread.Start();
        isStarted = true;
    }

    public override void OnPauseChanged(bool paused)
    {
        if (!paused && isStarted && !workerThread.IsAlive) LogError(new ThreadStateException(), "[BACKGROUND] This is serious. Background thread is dead.");
    }

    public void ScheduleBackgroundWork(
        string? identifier, Action<CancellationToken> work, Action? onComplete = null, Action? onTimeExceeded = null, int maxTimeMilliseconds = 0)
    {
        Interlocked.Increment(ref unfinishedJobs);
        int limit = maxTimeMilliseconds > 0 ? maxTimeMilliseconds : TimeoutJobMilliseconds;
        if (!pendingJobs.Writer.TryWrite(new(identifier, work, onComplete, onTimeExceeded, limit))) Interlocked.Decrement(ref unfinishedJobs);
    }

    public void ScheduleBackgroundWork(Action work, Action? onComplete = null) => ScheduleBackgroundWork(null, _ => work(), onComplete);

    public void ExecuteInMainThread(Action work)
    {
        if (IsMainThread) work();
        else MainThread.Post(() =>
        {
            if (isShutDown) return;
            try { work(); }
            catch (Exception exception) { XKWLogger.LogWarning($"[BACKGROUND] Exception executing work on main thread: {exception}"); }
        });
    }

    public void ExecuteInMainThreadRoutine(IEnumerator routine) => ExecuteInMainThread(() => EngineFacade.StartRoutine(routine));

    public void GracefulShutdown()
    {
        pendingJobs.Writer.TryComplete();
        isShutDown = true;
        // The game may close before its first frame: the worker has to start for the queued jobs.
        if (!isStarted) OnStart();
        if (workerThread.Join(TimeSpan.FromSeconds(GracefulShutdownMaxSeconds))) return;
        while (pendingJobs.Reader.TryRead(out _)) { }
        time?.Cancel();
        LogError(new TimeoutException(), "[BACKGROUND] Worker Thread is still alive. This is serious.");
    }

    void LogError(Exception failure, string message) => XKWLogger.LogException(failure, message: IsWorkerThread ? message + LoggingCostNote : message);

    void Work()
    {
        while (pendingJobs.Reader.WaitToReadAsync().AsTask().Result)
            while (pendingJobs.Reader.TryRead(out var job))
                try { Run(job); }
                catch (Exception exception) { ReportFailure(job, exception); }
                finally
                {
                    if (job.Completion is not null) ExecuteInMainThread(job.Completion);
                    Interlocked.Decrement(ref unfinishedJobs);
                }
    }

    void Run(Job job)
    {
        // The CancellationTokenSource is never disposed, because an abandoned job may still use its token.
        var token = (time = new()).Token;
        var body = Task.Run(() => job.Work(token), token);
        if (!HasEnded(job.MaxTimeMilliseconds))
        {
            time.Cancel();
            if (!HasEnded(CancellationGraceMilliseconds))
            {
                TellTimeout("abort");
                return;
            }
        }
        if (body.IsCanceled || body.Exception?.InnerException is OperationCanceledException) TellTimeout("gracefully");
        else if (body.Exception is { InnerException: { } failure }) ReportFailure(job, failure);

        bool HasEnded(int milliseconds) => Task.WaitAny([body], milliseconds) == 0;

        void TellTimeout(string how)
        {
            LogError(new TimeoutException(), $"[BACKGROUND] Timed out {how} job with id:  {job.Identifier}");
            job.OnTimeExceeded?.Invoke();
        }
    }

    void ReportFailure(Job job, Exception exception) => LogError(exception, $"[BACKGROUND] Exception while running job with id :  {job.Identifier}");

    readonly record struct Job(string? Identifier, Action<CancellationToken> Work, Action? Completion, Action? OnTimeExceeded, int MaxTimeMilliseconds);
}
