using Hollyrest.Backend.Realtime;
using Microsoft.AspNetCore.Http;

namespace Hollyrest.Backend.Calls;

/// Sender of a request, shared by all calls of a batch. PlayerId is null if neither a session token nor a guest id proves who it is.
sealed record Caller(Database Data, Pushes Pushes, int? PlayerId, bool HasToken, DateTime Now, IQueryCollection Device, Dictionary<object, Task> SlowWork)
{
    public bool IsSignedIn => PlayerId is not null;

    public List<Action> PostCommitActions { get; } = [];
}
