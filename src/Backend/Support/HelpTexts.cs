using System.Text.RegularExpressions;
using SharedModel;

namespace Hollyrest.Backend.Support;

/// What the game's pages say, question by question.
static partial class HelpTexts
{
    const int MostAnswers = 2;

    /// Those that answer no question are for lawyers and links.
    static readonly string[] pages = ["help", "chances", "trading", "clubs", "wood", "delete"];

    /// Questions have their answer behind the question mark; other pages answer what their title asks.
    public static List<(string Page, string Question, string Answer)> In(string language) => [.. pages.SelectMany(page =>
    {
        string[] lines = GameText.All.First(text => text.Key == $"Page_{page}")[language]!.Split('\n');
        return page == "help" ? lines.Skip(1).Select(line => Split(page, line)) : [(page, lines[0], string.Join('\n', lines.Skip(1)))];
    })];

    /// The texts that share the rarest words with the question, and more of them than others.
    public static List<string> FindFor(string question, string language)
    {
        var texts = In(language).Select(static text => (Text: text, Words: WordsOf($"{text.Question} {text.Answer}"))).ToList();
        var asked = WordsOf(question);
        var ranked = texts.Select(text => (text.Text, Weight: asked.Intersect(text.Words).Sum(word => Math.Log((double)texts.Count / texts.Count(other => other.Words.Contains(word)))))).OrderByDescending(static one => one.Weight).ToList();
        return [.. ranked.TakeWhile(one => one.Weight > 1 && one.Weight > ranked[0].Weight * 0.7).Take(MostAnswers).Select(static one => $"{one.Text.Question}\n{one.Text.Answer}")];
    }

    static (string, string, string) Split(string page, string line)
    {
        int end = line.IndexOf('?') + 1;
        return (page, line[..end], line[end..].Trim());
    }

    /// Their beginnings: endings change with the sentence.
    static HashSet<string> WordsOf(string text) => [.. Word().Matches(text.ToLowerInvariant()).Select(static word => word.Value[..Math.Min(word.Length, 5)])];

    [GeneratedRegex(@"\p{L}{4,}")]
    private static partial Regex Word();
}
