using System.Net;
using System.Text.Json;
using Hollyrest.Backend.Pages;
using Microsoft.AspNetCore.Http;
using SharedModel;

namespace Hollyrest.Backend.Support;

/// The help desk's web page. Without a key the player is unknown, and the page contains only the help texts.
sealed class SupportPage(string? language, string faq, string? key, string message)
{
    readonly string language = GameText.LanguageOf(language);

    public required List<SupportMessage> Messages { get; init; }
    public required Dictionary<string, string> Facts { get; init; }

    /// Time of the player's last rating.
    public required DateTime LastRatingTime { get; init; }

    /// Parses the facts about itself and the player that the game sends to the support. Returns null if they are invalid.
    public static Dictionary<string, string>? ReadFacts(byte[] body)
    {
        try
        {
            var read = new Dictionary<string, string>();
            foreach (var section in JsonElement.Parse(body).EnumerateObject())
                if (section.Value.ValueKind == JsonValueKind.Array) read[section.Name] = string.Join(", ", section.Value.EnumerateArray());
                else if (section.Value.ValueKind == JsonValueKind.String) read[section.Name] = section.Value.GetString()!;
                else
                    foreach (var fact in section.Value.EnumerateObject())
                        read[fact.Name] = $"{(fact.Value.ValueKind == JsonValueKind.Object ? fact.Value.GetProperty("value") : fact.Value)}";
            return read;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or KeyNotFoundException) { return null; }
    }

    public IResult Show()
    {
        string title = Text(faq.Length > 0 ? "Page_help" : "Page_support").Split('\n')[0];
        return PageRoutes.Show(language, title, $"{ShowAnswers()}{ShowConversation()}");
    }

    string ShowAnswers() => faq.Length == 0 ? "" : string.Concat(HelpTexts.In(language).Where(text => faq == "all" || text.Page == faq)
        .Select(static text => $"<details><summary>{Safe(text.Question)}</summary>{Paragraphs(text.Answer)}</details>"));

    string ShowConversation()
    {
        if (key is null) return $"<p><small>{Safe(Text("Support_Nobody"))}</small></p>";
        string letters = string.Concat(
            Messages.Select(static one => $"<section class=\"{(one.IsAnswer ? "answer" : "question")}\">{Paragraphs(one.Text)}</section>"));
        string waiting = Messages is [.., { IsAnswer: false }] ? $"<p>{Safe(Text("Support_Waiting"))}</p>" : "";
        return $"""
            {(faq.Length > 0 ? $"<h2>{Safe(Text("Page_support").Split('\n')[0])}</h2>" : "")}{letters}{waiting}
            <form id="last" method="post" action="support">
            <input type="hidden" name="key" value="{Safe(key)}"><input type="hidden" name="language" value="{language}">
            {ShowSurvey()}
            <textarea name="text" rows="5" maxlength="2000" required placeholder="{Safe(Text("Support_Hint"))}">{Safe(message)}</textarea>
            <button>{Safe(Text("Support_Send"))}</button></form>
            <details><summary><small>{Safe(Text("Support_Facts"))}</small></summary>
            <small>{string.Join("<br>", Facts.Select(static fact => Safe($"{fact.Key}: {fact.Value}")))}</small></details>
            """;
    }

    /// Buttons for rating the latest answer, which can be used without typing a question.
    string ShowSurvey()
    {
        if (Messages is not [.., { IsAnswer: true } last]) return "";
        if (LastRatingTime >= last.Time) return $"<p><small>{Safe(Text("Support_Rated"))}</small></p>";
        string stars = string.Concat(
            Enumerable.Range(1, 5).Select(static rating => $"<button name=\"rating\" formnovalidate value=\"{rating}\">{rating} ★</button>"));
        return $"<small>{Safe(Text("Support_Rate"))}</small><div class=\"survey\">{stars}</div>";
    }

    string Text(string name) => GameText.All.First(text => text.Key == name)[language]!;

    static string Paragraphs(string text) => string.Concat(text.Split('\n').Select(static line => $"<p>{Safe(line)}</p>"));
    static string Safe(string text) => WebUtility.HtmlEncode(text);
}
