using Kinloft.Common;

namespace Hollyrest;

/// How managers ask the server for what their features can't do without.
public static class Questions
{
    static readonly DoublingPause pause = new(1, 60);

    /// The server may say something else a little later.
    static readonly HashSet<int> noAnswers =
        [.. ErrorUtils.NoAnswers, Errors.General.InternalServerError.ErrorCode, Errors.General.ServiceUnavailable.ErrorCode];

    static readonly HashSet<(Component, Delegate)> unanswered = [];

    /// A refusal is one, too.
    public static bool IsAnswer(Response response) => !noAnswers.Contains(response.Error?.ErrorCode ?? 0);

    /// An answer that was lost is asked for again, in the background, until there is one. A refusal is an answer, too.
    /// This ends after the first attempt, so that nobody has to wait for a bad line: true when the answer was a yes.
    public static async Task<bool> Ask<T>(this Component asking, Func<Task<Response<T>>> question, Action<Response<T>> take)
    {
        if (await Try(asking, question, take) is { } answer) return answer;
        // Another who waits for the same will do.
        if (unanswered.Add((asking, question))) Insist(asking, question, take);
        return false;
    }

    static async void Insist<T>(Component asking, Func<Task<Response<T>>> question, Action<Response<T>> take)
    {
        int tries = 0;
        do
        {
            await Wait.RealSeconds(pause.After(tries++));
            await NetworkUtils.WaitForInternetConnection();
        }
        while (asking.Exists() && await Try(asking, question, take) is null);
        unanswered.Remove((asking, question));
    }

    /// Null when there was no answer.
    static async Task<bool?> Try<T>(Component asking, Func<Task<Response<T>>> question, Action<Response<T>> take)
    {
        try
        {
            var answer = await question();
            if (!asking.Exists()) return false;
            if (!IsAnswer(answer)) return null;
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
