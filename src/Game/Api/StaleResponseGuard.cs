using Kinloft.Common;

namespace Hollyrest;

/// Detects stale responses: counts the changes of some state that is also requested from the server, and rejects responses that may be older than a change.
public sealed class StaleResponseGuard
{
    int pendingChanges;

    /// Requests are numbered. A response is stale if a later request has already been answered.
    int asked, lastAnswered;

    /// Number of changes. Compared before and after a request, it tells whether the response may be stale.
    public int Count { get; private set; }

    public void Add() => Count++;

    /// Counts a change that is being sent to the server. Responses to Ask are stale until that call has ended.
    public async Task<T> While<T>(Task<T> telling)
    {
        Add();
        pendingChanges++;
        try { return await telling; }
        finally
        {
            pendingChanges--;
            // Race: a response that the server wrote before the change may arrive after this.
            Add();
        }
    }

    /// Repeats a request until its response isn't stale. An error is returned at once.
    public async Task<Response<T>> Ask<T>(Func<Task<Response<T>>> question)
    {
        while (true)
        {
            (int before, int number) = (Count, ++asked);
            var answer = await question();
            if (!answer.IsSuccess) return answer;
            if (Count == before && pendingChanges == 0 && number > lastAnswered)
            {
                lastAnswered = number;
                return answer;
            }
            await Wait.While(() => pendingChanges > 0);
        }
    }
}
