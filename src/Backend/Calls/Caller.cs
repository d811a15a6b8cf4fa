using Hollyrest.Backend.Realtime;
using Microsoft.AspNetCore.Http;

namespace Hollyrest.Backend.Calls;

/// Who sent a request, as far as that is proven. All calls of a batch have the same.
sealed record Caller(Database Data, Pushes Pushes, int? PlayerId, bool HasToken, DateTime Now, IQueryCollection Device, Dictionary<object, Task> SlowWork)
{
    public bool IsSignedIn => PlayerId is not null;

    /// Waits for the transaction's end.
    public List<Action> Committed { get; } = [];
}
