using System.Collections;

namespace Aldervane;

/// How an attempt has ended, as its routine tells it.
public enum RoutineResult { OK, ERROR_RETRAYABLE, ERROR_NO_RETRAYABLE }

/// Tries something again until it works out, or the policy gives up.
public sealed class RetryEngine(RetryPolicy policy)
{
    /// Holds the caller's thread. The last failure is the caller's.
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

    /// The attempt reports its result, and what is to be done when no other attempt follows a failure. One that reports nothing has succeeded.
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
