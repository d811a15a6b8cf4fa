using System.Collections;

namespace Hollyrest;

/// Takes no taps while something holds, such as a call to the server that is under way.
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

    /// The action follows in any case, also when the time is up. What comes meanwhile waits for its turn.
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

    /// Whoever fails leaves the player no closed door.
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
