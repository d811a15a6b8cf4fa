using System.Collections;

namespace Aldervane;

public enum RoutineResult { OK, ERROR_RETRAYABLE, ERROR_NO_RETRAYABLE }

/// Retries an action until it succeeds or the policy gives up.
public sealed class RetryEngine(RetryPolicy policy)
{
    /// Blocks the calling thread. Throws the last exception if the policy gives up.
    public void Run(Action action) => RunAsync(() =>
    {
        action();
        return Task.CompletedTask;
    }).GetAwaiter().GetResult();

    public async Task RunAsync(Func<Task> action)
    {
        for (int numRetry = 0; ; numRetry++)
            try
            {
                await action().ConfigureAwait(false);
                return;
            }
            catch (Exception exception) when (policy.ShouldRetry(numRetry, exception)) { await Task.Delay(policy.DelayTime(numRetry)).ConfigureAwait(false); }
    }

    /// The attempt reports its result, and an action that runs if no retry follows a failure. An attempt that reports nothing counts as successful.
    public IEnumerator RunRoutine(Func<Action<RoutineResult, Action?>, IEnumerator> attempt)
    {
        for (int numRetry = 0; ; numRetry++)
        {
            var (result, onFailure) = (RoutineResult.OK, (Action?)null);
            yield return attempt((told, action) => (result, onFailure) = (told, action));
            if (result == RoutineResult.OK) yield break;
            if (result == RoutineResult.ERROR_NO_RETRAYABLE || !policy.ShouldRetry(numRetry))
            {
                onFailure?.Invoke();
                yield break;
            }
            yield return Wait.RealSeconds(policy.DelayTime(numRetry).TotalSeconds);
        }
    }
}
