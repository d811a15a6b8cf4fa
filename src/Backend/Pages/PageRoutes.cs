using System.Net;
using Microsoft.AspNetCore.Http;
using SharedModel;

namespace Hollyrest.Backend.Pages;

/// What players read in their browser: terms, privacy, help. The texts are among those of the game, the title in their first line.
static class PageRoutes
{
    public static void MapPages(this IEndpointRouteBuilder server)
    {
        server.MapGet("pages/{name}", static (string name, HttpRequest request) =>
            GameText.All.FirstOrDefault(text => text.Key == $"Page_{name}") is { } text ? Show(text, request.Query) : Results.NotFound());
        server.MapGet("pages/plants/search", static (string? q, HttpRequest request) =>
            PlantPage.Find(q ?? "", $"{request.Headers.AcceptLanguage}") is { } page ? Show(page.Language, page.Lines) : Results.NotFound());
    }

    static IResult Show(GameText text, IQueryCollection query)
    {
        string language = GameText.Languages.FirstOrDefault(known => known == query["language"].FirstOrDefault()) ?? GameText.Languages[0];
        // What the game says of itself, for whoever helps.
        return Show(language, text[language]!.Split('\n'), query.Where(static fact => fact.Key != "language").Select(static fact => $"{fact.Key}: {fact.Value}"));
    }

    static IResult Show(string language, IEnumerable<string> lines, IEnumerable<string>? facts = null)
    {
        string[] safe = [.. lines.Select(WebUtility.HtmlEncode)!];
        return Results.Content(
            $$"""
            <!doctype html><html lang="{{language[..2]}}"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>{{safe[0]}}</title>
            <style>body { max-width: 36em; margin: 3em auto; padding: 0 1em; font: 1.1em/1.6 system-ui; color: #2b3a2b; background: #f7f4ea } small { color: #5c6e5c }</style>
            <h1>{{safe[0]}}</h1>{{string.Concat(safe.Skip(1).Select(static line => $"<p>{line}</p>"))}}<small>{{string.Join("<br>", (facts ?? []).Select(WebUtility.HtmlEncode))}}</small></html>
            """,
            "text/html; charset=utf-8");
    }
}
