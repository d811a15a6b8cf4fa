using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;

namespace Hollyrest.Backend.Realtime;

/// Routes for the realtime connection (a WebSocket), and for the authorisation to join its channels.
static partial class RealtimeRoutes
{
    const int OldestProtocol = 5, NewestProtocol = 7;

    public static void MapRealtime(this IEndpointRouteBuilder server)
    {
        var pushes = server.Service<Pushes>();
        var keys = server.Service<RealtimeKeys>();
        var serverEnds = server.Service<IHostApplicationLifetime>().ApplicationStopping;
        server.MapGet("app/{key}", http => Connect(http, pushes, keys, serverEnds));
        server.Post<PusherAuthRequest>("pusher/authenticate", (call, request) => Authorize(call, request, pushes, keys));
        server.Post<PusherMultiAuthRequest>("pusher/authenticate-multi", (call, request) => Authorize(call, request, pushes, keys));
    }

    static async Task Connect(HttpContext http, Pushes pushes, RealtimeKeys keys, CancellationToken serverEnds)
    {
        if (!http.WebSockets.IsWebSocketRequest)
        {
            http.Response.StatusCode = StatusCodes.Status426UpgradeRequired;
            return;
        }
        var socket = await http.WebSockets.AcceptWebSocketAsync();
        var connection = new Connection(socket, pushes, keys);
        await (FindError(http, keys) is var (code, reason) ? connection.Refuse(code, reason) : connection.Run(serverEnds));
    }

    static (int Code, string Reason)? FindError(HttpContext http, RealtimeKeys keys) =>
        http.GetRouteValue("key") as string != keys.Application ? (4001, "The server doesn't know this application")
        : http.Request.Query["protocol"] is not [{ } version] ? (4008, "The protocol's version is missing")
        : !int.TryParse(version, out int protocol) ? (4006, "The protocol's version is not a number")
        : protocol is < OldestProtocol or > NewestProtocol ? (4007, "The server doesn't speak this version of the protocol")
        : null;

    static Response<PusherAuthResponse> Authorize(Call call, PusherAuthRequest request, Pushes pushes, RealtimeKeys keys)
    {
        var answer = Authorize(call, request.ChannelName ?? "", request.SocketId, pushes, keys);
        return answer.IsSuccess ? new PusherAuthResponse { Auth = answer.Auth, SharedSecret = answer.SharedSecret } : Errors.General.Unauthorized;
    }

    static Response<PusherMultiAuthResponse> Authorize(Call call, PusherMultiAuthRequest request, Pushes pushes, RealtimeKeys keys) =>
        new PusherMultiAuthResponse
        {
            Channels = [.. (request.ChannelNames ?? []).Select(channel => Authorize(call, channel, request.SocketId, pushes, keys))],
        };

    static PusherMultiAuthItem Authorize(Call call, string channel, string? connection, Pushes pushes, RealtimeKeys keys)
    {
        // Forged authorisation: the signature covers "connection:channel", so a connection id with other characters could make it valid for another channel.
        if (!ConnectionId().IsMatch(connection ?? "") || !pushes.CanJoin(call, channel))
            return new() { Channel = channel, Error = "The channel isn't open to this player" };
        return new()
        {
            Channel = channel,
            IsSuccess = true,
            Auth = keys.Sign(connection!, channel),
            SharedSecret = Pushes.IsEncrypted(channel) ? Convert.ToBase64String(keys.EncryptionKey(channel)) : null,
        };
    }

    [GeneratedRegex(@"^[0-9]+\.[0-9]+\z")]
    private static partial Regex ConnectionId();
}
