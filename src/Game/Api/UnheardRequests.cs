using Kinloft.Common;

namespace Hollyrest;

/// Requests whose answers were lost, by what they are about. Whoever asks for the same again does so under the same id: it happens once,
/// and the server tells once more what has come of it.
sealed class UnheardRequests<T> where T : notnull
{
    readonly Dictionary<T, string> ids = [];

    public IReadOnlyCollection<T> All => ids.Keys;

    public async Task<Response<TAnswer>> Ask<TAnswer>(T about, Func<string, Task<Response<TAnswer>>> request)
    {
        if (!ids.Remove(about, out string? id)) id = Guid.NewGuid().ToString("N");
        var answer = await request(id);
        if (!Questions.IsAnswer(answer)) ids[about] = id;
        return answer;
    }
}
