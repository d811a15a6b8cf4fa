using System.Text.Json;
using Hollyrest.Backend.Players;
using Microsoft.AspNetCore.Http;
using SharedModel;

namespace Hollyrest.Backend.Support;

/// Routes for the help desk, a web page on which players ask questions and read the answers. The page identifies the player by a key that his game has
/// requested with a signed call.
static class SupportRoutes
{
    const int MaxQuestionLength = 2000, MaxFactsLength = 10_000;

    static readonly TimeSpan life = TimeSpan.FromDays(30);

    public static void MapSupport(this IEndpointRouteBuilder server)
    {
        var data = server.Data;
        var clock = server.Service<Clock>();
        SupportMessages.Prepare(data);
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS SupportKeys (
                KeyHash TEXT PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, Until TEXT NOT NULL, Facts TEXT NOT NULL)
            """);
        server.Get("support/key", GetKey);
        var desk = server.MapGroup("publisher/support");
        desk.MapGet("", (HttpRequest request) => Show(data, clock, request));
        desk.MapPost("", (HttpRequest request) => Ask(data, clock, request)).DisableAntiforgery();
        desk.MapPut("facts", (HttpRequest request) => KeepFacts(data, clock, request));
        desk.MapGet("unread", (HttpRequest request) => CountUnread(data, clock, request));
    }

    static Response<StringResponse> GetKey(Call call)
    {
        string key = Secret.New();
        call.Data.Run($"DELETE FROM SupportKeys WHERE Until < {call.Now}");
        call.Data.Run($"INSERT INTO SupportKeys (KeyHash, Player, Until, Facts) VALUES ({Secret.Hash(key)}, {call.PlayerId}, {call.Now + life}, '{{}}')");
        return new StringResponse { Value = key };
    }

    /// Returns the player whom the key belongs to; 0 if the key is unknown or has expired.
    static int Find(Database data, Clock clock, string? key) =>
        data.One($"SELECT Player FROM SupportKeys WHERE KeyHash = {Secret.Hash(key ?? "")} AND Until >= {clock.Now}", static row => row.GetInt32(0));

    static IResult CountUnread(Database data, Clock clock, HttpRequest request)
    {
        using var turn = data.Begin();
        if (Find(data, clock, request.BearerToken()) is not (> 0 and var player)) return Results.Unauthorized();
        var (messages, ratings) = (SupportMessages.Of(data, player), SupportMessages.Ratings(data).FindAll(one => one.Player == player));
        return Results.Json(new
        {
            Count = messages.Count(static one => one.IsUnread), Asked = messages.Count(static one => !one.IsAnswer),
            Ratings = ratings.Count, ratings.LastOrDefault().Rating,
        }, JsonSerializerOptions.Web);
    }

    static async Task<IResult> KeepFacts(Database data, Clock clock, HttpRequest request)
    {
        byte[] body = await request.ReadBody();
        if (body.Length > MaxFactsLength || SupportPage.ReadFacts(body) is not { } facts) return Results.BadRequest();
        using var turn = data.Begin();
        if (Find(data, clock, request.BearerToken()) == 0) return Results.Unauthorized();
        data.Run($"UPDATE SupportKeys SET Facts = {JsonSerializer.Serialize(facts)} WHERE KeyHash = {Secret.Hash(request.BearerToken())}");
        turn.Commit();
        return Results.NoContent();
    }

    static IResult Show(Database data, Clock clock, HttpRequest request)
    {
        string key = $"{request.Query["key"]}";
        using var turn = data.Begin();
        int player = Find(data, clock, key);
        string? facts = data.One($"SELECT Facts FROM SupportKeys WHERE KeyHash = {Secret.Hash(key)}", static row => row.GetString(0));
        var page = new SupportPage(request.Query["language"], $"{request.Query["faq"]}", player == 0 ? null : key, $"{request.Query["message"]}")
        {
            Messages = SupportMessages.Of(data, player),
            LastRatingTime = SupportMessages.Ratings(data).LastOrDefault(one => one.Player == player).Time,
            Facts = JsonSerializer.Deserialize<Dictionary<string, string>>(facts ?? "{}")!,
        };
        SupportMessages.MarkRead(data, player);
        turn.Commit();
        // Referrer policy: the address contains the player's key, which no other site may see. The page itself has to, because its form is rejected without an
        // origin.
        request.HttpContext.Response.Headers["Referrer-Policy"] = "same-origin";
        request.HttpContext.Response.Headers.CacheControl = "no-store";
        return page.Show();
    }

    /// Stores the player's question, and answers it at once if a help text does.
    static async Task<IResult> Ask(Database data, Clock clock, HttpRequest request)
    {
        if (!request.HasFormContentType) return Results.BadRequest();
        IFormCollection form;
        try { form = await request.ReadFormAsync(); }
        catch (Exception exception) when (exception is InvalidDataException or NotSupportedException or IOException and not BadHttpRequestException)
        {
            return Results.BadRequest();
        }
        string text = $"{form["text"]}".ReplaceLineEndings("\n").Trim(), language = GameText.LanguageOf(form["language"]);
        using var turn = data.Begin();
        if (Find(data, clock, form["key"]) is not (> 0 and var player)) return Results.Unauthorized();
        if (text.Length > MaxQuestionLength) return Results.BadRequest();
        if (int.TryParse(form["rating"], out int rating) && rating is >= 1 and <= 5) SupportMessages.Rate(data, player, rating, clock.Now);
        if (text.Length > 0)
        {
            SupportMessages.Add(data, player, text, isAnswer: false, clock.Now);
            foreach (string answer in HelpTexts.FindAnswers(text, language)) SupportMessages.Add(data, player, answer, isAnswer: true, clock.Now);
        }
        turn.Commit();
        // Redirect after POST: reloading the page doesn't send the form again.
        return TypedResults.Redirect($"{request.PathBase}{request.Path}?language={language}&key={Uri.EscapeDataString($"{form["key"]}")}#last");
    }
}
