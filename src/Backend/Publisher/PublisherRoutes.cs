using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Hollyrest.Backend.Players;
using Microsoft.AspNetCore.Http;

namespace Hollyrest.Backend.Publisher;

/// Simulates the publisher's services: device registration, analytics, error reports, install tracking and remote settings.
static class PublisherRoutes
{
    const string Packed = "application/x-msgpack";
    const byte True = 0xC3, Nothing = 0xC0, Text = 0xD9;

    public static void MapPublisher(this IEndpointRouteBuilder server)
    {
        var data = server.Data;
        var clock = server.Service<Clock>();
        EventLog.Prepare(data);
        ErrorLog.Prepare(data);
        PlayerSettings.Prepare(data);
        InstallLog.Prepare(data);
        data.Run($"CREATE TABLE IF NOT EXISTS PublisherDocuments (Name TEXT PRIMARY KEY, Text TEXT NOT NULL)");
        var services = server.MapGroup("publisher");
        services.MapPost("register", Register);
        services.MapPost("event", (HttpRequest request) => TakeEvents(data, request));
        services.MapPost("errors", (HttpRequest request) => TakeErrors(data, request));
        services.MapPost("installs", (HttpRequest request) => TakeInstall(data, clock, request));
        services.MapPost("sessions", (HttpRequest request) => TakeSession(data, request));
        services.MapGet("v1/{package}/{platform}/aldervane_sdk_config.json", () => FindSettings(data));
        services.MapGet("v1/apps/{app}/user/{player:int}/data_sharing_consent", (int player) => FindConsent(data, player));
        services.MapPost("v1/apps/{app}/configuration", (HttpRequest request) => FindPlayerSettings(data, request));
        services.MapGet("v2/product/{app}/ad-units",
            static (HttpRequest request) => request.Query["adUnitId"].Where(static unit => unit is { Length: > 0 }).Select(EstimatePrice));
    }

    /// Returns a device token. It is a hash of the request, so that the same device gets the same token.
    static async Task<IResult> Register(HttpRequest request)
    {
        string token = Convert.ToHexStringLower(MD5.HashData(await request.ReadBody()));
        return Results.Bytes([0x94, True, Nothing, Text, (byte)token.Length, .. Encoding.ASCII.GetBytes(token), Nothing], Packed);
    }

    static string FindSettings(Database data)
    {
        using var turn = data.Begin();
        return data.One($"SELECT Text FROM PublisherDocuments WHERE Name = 'settings'", static row => row.GetString(0)) is { Length: > 0 } document
            ? document
            : "{}";
    }

    /// Returns whether the player has consented to data sharing in the game, on any device. The response is empty if nothing is stored.
    static IResult FindConsent(Database data, int player)
    {
        using var turn = data.Begin();
        return FlagRoutes.Find(data, player, "GameSettings", "IsCPRAConsentGranted") is { } answer ? Results.Text(answer) : Results.NoContent();
    }

    static async Task<IResult> FindPlayerSettings(Database data, HttpRequest request)
    {
        try
        {
            var asked = JsonSerializer.Deserialize<SettingsRequest>(await request.ReadBody(), JsonSerializerOptions.Web);
            if (asked is not { ConfigTypes: { } types }) return Results.BadRequest();
            if (!int.TryParse(asked.UserId, CultureInfo.InvariantCulture, out int player)) player = PlayerSettings.Everybody;
            using var turn = data.Begin();
            return Results.Json(PlayerSettings.Of(data, player, types));
        }
        catch (JsonException) { return Results.BadRequest(); }
    }

    /// Estimated price of an ad per thousand views (CPM), by which the game chooses between ad networks. Nobody pays it.
    static object EstimatePrice(string? unit) => new
    {
        adUnitId = unit, lineItems = new[] { new { networkLineItemId = "garden-gate", networkName = "hedgerow", estimatedCpm = 2, paddingPercentage = 10 } },
    };

    /// Stores what the game has sent, and returns the answer of the function that does it. Nothing is stored of a message that can't be read.
    static async Task<IResult> Store<T>(Database data, HttpRequest request, Func<byte[], T?> read, Func<T, IResult> store) where T : class
    {
        if (read(await request.ReadBody()) is not { } sent) return Results.BadRequest();
        using var turn = data.Begin();
        var answer = store(sent);
        turn.Commit();
        return answer;
    }

    static Task<IResult> TakeEvents(Database data, HttpRequest request) => Store(data, request, EventLog.Read, batch =>
    {
        EventLog.Add(data, batch);
        return Results.Bytes([0x92, True, Nothing], Packed);
    });

    static Task<IResult> TakeSession(Database data, HttpRequest request) => Store(data, request, ErrorLog.ReadSession, session =>
    {
        ErrorLog.AddSession(data, session);
        return Results.NoContent();
    });

    static Task<IResult> TakeErrors(Database data, HttpRequest request) => Store(data, request, ErrorLog.Read, reports =>
    {
        ErrorLog.Add(data, reports);
        return Results.NoContent();
    });

    static Task<IResult> TakeInstall(Database data, Clock clock, HttpRequest request) =>
        Store(data, request, InstallLog.Read, install => Results.Text($"{InstallLog.Add(data, install, clock.Now)}"));

    sealed record SettingsRequest(string[]? ConfigTypes, string? UserId);
}
