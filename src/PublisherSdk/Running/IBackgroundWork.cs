using System.Collections;

namespace Aldervane.Common;

/// Slow work, done in order beside the frames.
public interface IBackgroundWork
{
    bool IsMainThread { get; }

    /// The work is told by its token when its time is up: after ten seconds, without a limit of its own.
    /// Whatever becomes of it, onComplete runs on the main thread afterwards.
    void ScheduleBackgroundWork(
        string? identifier, Action<CancellationToken> work, Action? onComplete = null, Action? onTimeExceeded = null, int maxTimeMilliseconds = 0);

    void ScheduleBackgroundWork(Action work, Action? onComplete = null);

    /// At once where the caller is on the main thread, else in the next frame.
    void ExecuteInMainThread(Action work);

    void ExecuteInMainThreadRoutine(IEnumerator routine);

    /// Takes no more work, and returns when all that was given is done. What would follow on the main thread is left out.
    void GracefulShutdown();
}
