namespace Kinloft.Client.Services;

/// What the player did that the server has yet to hear of.
public interface IClientActionLog
{
    bool HasPendingClientActionsToSend { get; }
}
