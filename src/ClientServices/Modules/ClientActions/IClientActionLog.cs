namespace Kinloft.Client.Services;

public interface IClientActionLog
{
    bool HasPendingClientActionsToSend { get; }
}
