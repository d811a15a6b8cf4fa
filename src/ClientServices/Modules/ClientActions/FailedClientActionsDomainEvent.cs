namespace Kinloft.Client.Services;

/// The server wants nothing to do with these actions, and won't hear of them again.
public record FailedClientActionsDomainEvent(bool IsRetryable, IReadOnlyList<FailedClientActionsDomainEvent.FailedClientAction> FailedActions) : IDomainEvent
{
    public record FailedClientAction(string? Id, int ErrorCode, string? Message, ClientAction ClientAction);
}
