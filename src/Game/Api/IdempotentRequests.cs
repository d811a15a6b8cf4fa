using Kinloft.Common;

namespace Hollyrest;

/// Keeps the idempotency key of every request whose response was lost. A retry for the same subject sends the same key, so the server runs it once and repeats
/// its first response.
sealed class IdempotentRequests<T> where T : notnull
{
    readonly Dictionary<T, string> ids = [];

    public IReadOnlyCollection<T> All => ids.Keys;

    public async Task<Response<TAnswer>> Ask<TAnswer>(T about, Func<string, Task<Response<TAnswer>>> request)
    {
        if (!ids.Remove(about, out string? id)) id = Guid.NewGuid().ToString("N");
        var answer = await request(id);
        if (!RetriedRequests.IsFinalResponse(answer)) ids[about] = id;
        return answer;
    }
}
