using System.Net;
using Microsoft.AspNetCore.Http;
using SharedModel;

namespace Hollyrest.Backend.Pages;

/// What players read in their browser: terms, privacy, help. The texts are among those of the game, the title in their first line.
static class PageRoutes
{
    public static void MapPages(this IEndpointRouteBuilder server) => server.MapGet("pages/{name}", static (string name, HttpRequest request) =>
        GameText.All.FirstOrDefault(text => text.Key == $"Page_{name}") is { } text ? Results.Content(Write(text, request.Query), "text/html; charset=utf-8") : Results.NotFound());

    static string Write(GameText text, IQueryCollection query)
    {
        string language = GameText.Languages.FirstOrDefault(known => known == query["language"].FirstOrDefault()) ?? GameText.Languages[0];
        string[] lines = [.. text[language]!.Split('\n').Select(WebUtility.HtmlEncode)!];
        // What the game says of itself, for whoever helps.
        var facts = query.Where(static fact => fact.Key != "language").Select(static fact => $"{WebUtility.HtmlEncode(fact.Key)}: {WebUtility.HtmlEncode(fact.Value)}");
        return $$"""
            <!doctype html><html lang="{{language[..2]}}"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>{{lines[0]}}</title>
            <style>body { max-width: 36em; margin: 3em auto; padding: 0 1em; font: 1.1em/1.6 system-ui; color: #2b3a2b; background: #f7f4ea } small { color: #5c6e5c }</style>
            <h1>{{lines[0]}}</h1>{{string.Concat(lines.Skip(1).Select(static line => $"<p>{line}</p>"))}}<small>{{string.Join("<br>", facts)}}</small></html>
            """;
    }
}
