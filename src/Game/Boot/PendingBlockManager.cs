using System.Collections;

namespace Hollyrest;

/// Blocks input while a condition holds, such as a pending request to the server.
public class PendingBlockManager : Component
{
    sealed record Job(Func<bool> Condition, Action? OnComplete, float TimeOut);

    readonly Queue<Job> pendingTask = [];
    Routine? processing;
    bool isSharing;

    public override void OnCreate()
    {
        this.Listen(UIEvent.OnShareButtonPressed, () =>
        {
            isSharing = true;
            BlockWhile(() => isSharing, timeOut: float.PositiveInfinity);
        });
        this.Listen(UIEvent.OnShareFinished, () => isSharing = false);
    }

    /// The callback runs in any case, even after the timeout in seconds. Later calls wait in a queue.
    public void BlockWhile(Func<bool> condition, Action? onComplete = null, float timeOut = 10)
    {
        pendingTask.Enqueue(new(condition, onComplete, timeOut));
        if (processing is not { IsRunning: true }) processing = Run(Process());
    }

    IEnumerator Process()
    {
        var blocker = CanvasManager.Instance?.PendingBlocker.Get<PendingBlocker>();
        blocker?.Block(true);
        while (pendingTask.TryDequeue(out var job))
        {
            double end = Loop.UnscaledNow + job.TimeOut;
            while (Loop.UnscaledNow < end && Attempt(job.Condition)) yield return null;
            Attempt(() => { job.OnComplete?.Invoke(); return true; });
        }
        blocker?.Block(false);
    }

    /// An exception must not leave the input blocked.
    static bool Attempt(Func<bool> action)
    {
        try { return action(); }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return false;
        }
    }
}
