using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace Hollyrest.Backend.Players;

/// Which token belongs to which player.
static class Sessions
{
    /// Of accounts that can be signed in to again. A guest has nothing but the session, which therefore never ends.
    static readonly TimeSpan longestPause = TimeSpan.FromDays(90);

    public static void Prepare(Database data) => data.Run(
        $"""
        CREATE TABLE IF NOT EXISTS Sessions (
            TokenHash TEXT PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, LastUsed TEXT NOT NULL)
        """);

    /// The new session's token.
    public static string Begin(Database data, int player, DateTime now)
    {
        string token = Secret.New();
        data.Run($"INSERT INTO Sessions (TokenHash, Player, LastUsed) VALUES ({Secret.Hash(token)}, {player}, {now})");
        return token;
    }

    public static string? Token(HttpRequest request) => Header(request, CommonConstants.Api.SessionTokenHeaderKey);

    /// Who sent the request. Nobody, when its token is good no longer: the player can still sign in again.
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
            if (lastUsed < now - longestPause && !Player.Find(data, player)!.IsGuest) return null;
            data.Run($"UPDATE Sessions SET LastUsed = {now} WHERE TokenHash = {hash}");
        }
        data.Run($"UPDATE Players SET GuestIdHash = NULL WHERE Id = {player} AND GuestIdHash IS NOT NULL");
        return player;
    }

    /// Somebody who began to play without a network gets an account. Until its token has been used, the same guest id leads
    /// to the same account, for the answer with the token may be lost on its way.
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
