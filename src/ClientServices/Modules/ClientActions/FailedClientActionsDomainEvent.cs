namespace Kinloft.Client.Services;

/// Raised when the server couldn't process some actions, which aren't sent again.
public record FailedClientActionsDomainEvent(bool IsRetryable, IReadOnlyList<FailedClientActionsDomainEvent.FailedClientAction> FailedActions) : IDomainEvent
{
    public record FailedClientAction(string? Id, int ErrorCode, string? Message, ClientAction ClientAction);
}
