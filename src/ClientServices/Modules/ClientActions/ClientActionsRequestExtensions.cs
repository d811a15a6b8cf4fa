namespace Kinloft.Client.Services;

public static class ClientActionsRequestExtensions
{
    /// A list of its own with the same actions.
    public static ClientActionsRequest Clone(this ClientActionsRequest orig) =>
        new() { ClientActions = orig.ClientActions is { } actions ? [.. actions] : null };
}
