using Kinloft.Common;

namespace Hollyrest.Backend.Realtime;

/// What players hear without asking. Who isn't connected finds out with the next call.
public sealed class Pushes
{
    public event Action<int, IDomainEvent>? Sent;

    internal void Send(int player, IDomainEvent message) => Sent?.Invoke(player, message);
}
