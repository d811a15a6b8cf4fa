using Kinloft.Common;

namespace Hollyrest;

/// Sends requests for data that a feature depends on, and retries them until the server answers.
public static class RetriedRequests
{
    static readonly Backoff pause = new(1, 60);

    /// Error codes after which a retry may succeed.
    static readonly HashSet<int> retryableErrors =
        [.. ErrorUtils.UnreachableErrors, Errors.General.InternalServerError.ErrorCode, Errors.General.ServiceUnavailable.ErrorCode];

    static readonly HashSet<(Component, Delegate)> pendingRetries = [];

    /// Whether the server has answered, possibly with a refusal. A lost response and an internal error don't count.
    public static bool IsFinalResponse(Response response) => !retryableErrors.Contains(response.Error?.ErrorCode ?? 0);

    /// Sends a request, and retries it in the background with backoff until the server answers; a refusal is an answer, too. Returns after the first attempt,
    /// so that nobody waits for a bad connection: true if it was successful.
    public static async Task<bool> Ask<T>(this Component asking, Func<Task<Response<T>>> question, Action<Response<T>> take)
    {
        if (await Try(asking, question, take) is { } answer) return answer;
        // No second retry loop is started for the same component and request.
        if (pendingRetries.Add((asking, question))) RetryUntilAnswered(asking, question, take);
        return false;
    }

    static async void RetryUntilAnswered<T>(Component asking, Func<Task<Response<T>>> question, Action<Response<T>> take)
    {
        int tries = 0;
        do
        {
            await Wait.RealSeconds(pause.After(tries++));
            await NetworkUtils.WaitForInternetConnection();
        }
        while (asking.Exists() && await Try(asking, question, take) is null);
        pendingRetries.Remove((asking, question));
    }

    /// Returns null if the server hasn't answered.
    static async Task<bool?> Try<T>(Component asking, Func<Task<Response<T>>> question, Action<Response<T>> take)
    {
        try
        {
            var answer = await question();
            if (!asking.Exists()) return false;
            if (!IsFinalResponse(answer)) return null;
            take(answer);
            return answer.IsSuccess;
        }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return null;
        }
    }
}
