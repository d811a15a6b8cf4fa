using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace Hollyrest.Backend.Players;

/// Maps session tokens to players.
static class Sessions
{
    /// Maximum time between two uses of a session. The session of a guest never expires, because he may have no other way back into his account.
    static readonly TimeSpan maxIdleTime = TimeSpan.FromDays(90);

    public static void Prepare(Database data) => data.Run(
        $"""
        CREATE TABLE IF NOT EXISTS Sessions (
            TokenHash TEXT PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, LastUsed TEXT NOT NULL)
        """);

    /// Starts a session and returns its token.
    public static string Begin(Database data, int player, DateTime now)
    {
        string token = Secret.New();
        data.Run($"INSERT INTO Sessions (TokenHash, Player, LastUsed) VALUES ({Secret.Hash(token)}, {player}, {now})");
        return token;
    }

    public static string? Token(HttpRequest request) => Header(request, CommonConstants.Api.SessionTokenHeaderKey);

    /// Returns the player who sent the request, identified by his session token or, without one, by his guest id. Null if he has to log in again, for example
    /// because the token has expired.
    public static int? Identify(Database data, HttpContext http, DateTime now) =>
        Token(http.Request) is { } token ? Use(data, Secret.Hash(token), now)
        : Header(http.Request, CommonConstants.Api.GuestIdHeaderKey) is { } guestId ? Welcome(data, http.Response, guestId, now)
        : null;

    static string? Header(HttpRequest request, string name) => request.Headers[name] is [{ Length: > 0 } value] ? value : null;

    static int? Use(Database data, string hash, DateTime now)
    {
        var (player, lastUsed) = data.One(
            $"SELECT Player, LastUsed FROM Sessions WHERE TokenHash = {hash}", static row => (row.GetInt32(0), row.GetDateTime(1)));
        if (player == 0) return null;
        if (lastUsed < now.AddDays(-1))
        {
            if (lastUsed < now - maxIdleTime && !Player.Find(data, player)!.IsGuest) return null;
            data.Run($"UPDATE Sessions SET LastUsed = {now} WHERE TokenHash = {hash}");
        }
        data.Run($"UPDATE Players SET GuestIdHash = NULL WHERE Id = {player} AND GuestIdHash IS NOT NULL");
        return player;
    }

    /// Creates an account for a guest who started offline. Idempotent: until the new token has been used, the same guest id leads to the same account, because
    /// the response may have been lost.
    static int Welcome(Database data, HttpResponse answer, string guestId, DateTime now)
    {
        string hash = Secret.Hash(guestId);
        int player = data.One($"SELECT Id FROM Players WHERE GuestIdHash = {hash}", static row => row.GetInt32(0));
        if (player == 0)
        {
            player = Player.Create(data, null, null, now);
            data.Run($"UPDATE Players SET GuestIdHash = {hash} WHERE Id = {player}");
        }
        answer.Headers[CommonConstants.Api.SessionTokenHeaderKey] = Begin(data, player, now);
        answer.Headers[CommonConstants.Api.GuestUserIdHeaderKey] = player.ToString(CultureInfo.InvariantCulture);
        return player;
    }
}
