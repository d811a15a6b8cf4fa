using System.Collections;

namespace Aldervane.Common;

/// A queue for slow jobs, which run in order on a worker thread.
public interface IBackgroundWork
{
    bool IsMainThread { get; }

    /// Queues a job. Its token is cancelled after maxTimeMilliseconds, or after 10 seconds if that is 0.
    /// onComplete runs on the main thread afterwards, even if the job has failed or timed out.
    void ScheduleBackgroundWork(
        string? identifier, Action<CancellationToken> work, Action? onComplete = null, Action? onTimeExceeded = null, int maxTimeMilliseconds = 0);

    void ScheduleBackgroundWork(Action work, Action? onComplete = null);

    /// Runs the work immediately if called on the main thread, else there at the start of the next frame.
    void ExecuteInMainThread(Action work);

    void ExecuteInMainThreadRoutine(IEnumerator routine);

    /// Accepts no more jobs and blocks until the queued ones are done, or a timeout is over. Callbacks for the main thread are dropped.
    void GracefulShutdown();
}
