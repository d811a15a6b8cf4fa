using System.Net;

namespace Kinloft.Client.Services;

/// Errors of subscriptions that arise on the client.
public static class PusherErrors
{
    public static Error StaleChannel { get; } = Define(-50001, "Stale unsubscribed channel, probably failed to authorize");
    public static Error EarlyUnsubscribe { get; } = Define(-50002, "Unsubscribed before subscription finished");

    internal static Error Define(int code, string message) => new(code, message, HttpStatusCode.BadRequest, null);
}
