using System.Net;

namespace Kinloft.Client.Services;

/// Why a channel wasn't joined, as far as the server has no part in it.
public static class PusherErrors
{
    public static Error StaleChannel { get; } = Define(-50001, "Stale unsubscribed channel, probably failed to authorize");
    public static Error EarlyUnsubscribe { get; } = Define(-50002, "Unsubscribed before subscription finished");

    internal static Error Define(int code, string message) => new(code, message, HttpStatusCode.BadRequest, null);
}
