using System.Net;
using Microsoft.AspNetCore.Http;
using SharedModel;

namespace Hollyrest.Backend.Pages;

/// Web pages with terms, privacy policy and help. They come from the game's texts, whose first line is the title.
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
        string language = GameText.LanguageOf(query["language"]);
        return Show(language, text[language]!.Split('\n'));
    }

    static IResult Show(string language, IEnumerable<string> lines) =>
        Show(language, lines.First(), string.Concat(lines.Skip(1).Select(static line => $"<p>{WebUtility.HtmlEncode(line)}</p>")));

    /// Returns a page whose content is HTML. Only the title is escaped.
    public static IResult Show(string language, string title, string content) => Results.Content(
        $$"""
        <!doctype html><html lang="{{language[..2]}}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
        <title>{{WebUtility.HtmlEncode(title)}}</title>
        <style>
        body { max-width: 36em; margin: 3em auto; padding: 0 1em; font: 1.1em/1.6 system-ui; color: #2b3a2b; background: #f7f4ea } small { color: #5c6e5c }
        details { margin: .6em 0 } summary { cursor: pointer }
        section { margin: 1em 3em 1em 0; padding: .2em 1.2em; border-radius: 1em; background: #fff; overflow-wrap: anywhere }
        .question { margin: 1em 0 1em 3em; background: #dfe8cf }
        textarea, button { font: inherit; box-sizing: border-box; width: 100%; margin: .4em 0; padding: .7em 1em; color: inherit }
        textarea, button { border-radius: 1em; border: 1px solid #b9c4a8 }
        button { background: #3f6b3a; color: #fff; border: 0; cursor: pointer }
        .survey { display: flex; gap: .4em } .survey button { padding: .4em 0; color: inherit; background: #dfe8cf }
        </style>
        <h1>{{WebUtility.HtmlEncode(title)}}</h1>{{content}}</html>
        """,
        "text/html; charset=utf-8");
}
