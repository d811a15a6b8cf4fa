using System.Security.Cryptography;
using System.Text;
using Hollyrest.Backend.Players;
using Microsoft.AspNetCore.Http;

namespace Hollyrest.Backend.Publisher;

/// The publisher's services, as far as a game at home needs them: devices get their tokens, events are kept for a while, and a developer sets from afar what the publisher would.
static class PublisherRoutes
{
    const string Packed = "application/x-msgpack";
    const byte True = 0xC3, Nothing = 0xC0, Text = 0xD9;

    public static void MapPublisher(this IEndpointRouteBuilder server, Database data)
    {
        EventLog.Prepare(data);
        ErrorLog.Prepare(data);
        data.Run($"CREATE TABLE IF NOT EXISTS PublisherDocuments (Name TEXT PRIMARY KEY, Text TEXT NOT NULL)");
        var services = server.MapGroup("publisher");
        services.MapPost("register", Register);
        services.MapPost("event", (HttpRequest request) => TakeEvents(data, request));
        services.MapPost("errors", (HttpRequest request) => TakeErrors(data, request));
        services.MapPost("sessions", (HttpRequest request) => TakeSession(data, request));
        services.MapGet("v1/{package}/{platform}/aldervane_sdk_config.json", () => FindSettings(data));
        services.MapPost("v1/apps/{app}/configuration", static () => "[]");
        services.MapGet("v1/apps/{app}/user/{player:int}/data_sharing_consent", (int player) => FindConsent(data, player));
    }

    /// A device that says the same of itself gets the same token.
    static async Task<IResult> Register(HttpRequest request)
    {
        string token = Convert.ToHexStringLower(MD5.HashData(await request.ReadBody()));
        return Results.Bytes([0x93, True, Nothing, Text, (byte)token.Length, .. Encoding.ASCII.GetBytes(token)], Packed);
    }

    static string FindSettings(Database data)
    {
        using var turn = data.Begin();
        return data.One($"SELECT Text FROM PublisherDocuments WHERE Name = 'settings'", static row => row.GetString(0)) is { Length: > 0 } document ? document : "{}";
    }

    /// What the player has said in the game, on whatever device.
    static IResult FindConsent(Database data, int player)
    {
        using var turn = data.Begin();
        return FlagRoutes.Find(data, player, "GameSettings", "IsCPRAConsentGranted") is { } answer ? Results.Text(answer) : Results.NoContent();
    }

    static async Task<IResult> TakeEvents(Database data, HttpRequest request)
    {
        if (EventLog.Read(await request.ReadBody()) is not { } batch) return Results.BadRequest();
        using var turn = data.Begin();
        EventLog.Add(data, batch);
        turn.Commit();
        return Results.Bytes([0x92, True, Nothing], Packed);
    }

    static async Task<IResult> TakeSession(Database data, HttpRequest request)
    {
        if (ErrorLog.ReadSession(await request.ReadBody()) is not { } session) return Results.BadRequest();
        using var turn = data.Begin();
        ErrorLog.AddSession(data, session);
        turn.Commit();
        return Results.NoContent();
    }

    static async Task<IResult> TakeErrors(Database data, HttpRequest request)
    {
        if (ErrorLog.Read(await request.ReadBody()) is not { } reports) return Results.BadRequest();
        using var turn = data.Begin();
        ErrorLog.Add(data, reports);
        turn.Commit();
        return Results.NoContent();
    }
}
