using System.Text.RegularExpressions;
using SharedModel;

namespace Hollyrest.Backend.Support;

/// Questions and answers from the game's help pages, with a search that answers players' questions.
static partial class HelpTexts
{
    const int MaxAnswers = 2;

    /// Stop words of all four languages, cut to their stems.
    static readonly HashSet<string> stopWords =
    [
        .. GetStems("about again could does from have into just like more much some somebody that their them then there they this"),
        .. GetStems("want what when where which will with would your"),
        .. GetStems("alguien algo como cuando desde donde esta este hace hasta más para pero porque puede puedo quiero sobre tengo tiene toda todo"),
        .. GetStems("alors avec avoir cette comme comment dans elle encore être faire mais même nous peut peux plus pour quand quel quelqu sans sont suis"),
        .. GetStems("tout très veux vous"),
        .. GetStems("aber alle auch dein deine dich eine einen habe haben hier ihre immer jemand kann können mehr mein meine mich"),
        .. GetStems("nicht noch oder sein sich sind wann warum welche wenn werden wird wurde"),
    ];

    /// Pages that answer questions. Legal texts and pages that links lead to are left out.
    static readonly string[] pages = ["help", "chances", "trading", "clubs", "wood", "delete"];

    /// Questions and answers in one language. A line of the help page contains both, separated by the question mark; other pages answer their title.
    public static List<(string Page, string Question, string Answer)> In(string language) => [.. pages.SelectMany(page =>
    {
        string[] lines = GameText.All.First(text => text.Key == $"Page_{page}")[language]!.Split('\n');
        return page == "help" ? lines.Skip(1).Select(line => Split(page, line)) : [(page, lines[0], string.Join('\n', lines.Skip(1)))];
    })];

    /// Finds the best answers to a question. Shared words count by their rarity (inverse document frequency).
    public static List<string> FindAnswers(string question, string language)
    {
        // The page on deleting an account sends players to the support, so it can't be the support's answer.
        var texts = In(language).Where(static text => text.Page != "delete")
            .Select(static text => (Text: text, Words: WordsOf($"{text.Question} {text.Answer}"))).ToList();
        var weights = WordsOf(question).ToDictionary(static word => word,
            word => Math.Log((1.0 + texts.Count) / (1 + texts.Count(text => text.Words.Contains(word)))));
        var ranked = texts.Select(text => (text.Text, Weight: text.Words.Sum(word => weights.GetValueOrDefault(word))))
            .OrderByDescending(static one => one.Weight).ToList();
        return [.. ranked.TakeWhile(one => one.Weight > 1 && one.Weight > ranked[0].Weight * 0.9).Take(MaxAnswers)
            .Select(static one => $"{one.Text.Question}\n{one.Text.Answer}")];
    }

    static (string, string, string) Split(string page, string line)
    {
        int end = line.IndexOf('?') + 1;
        return (page, line[..end], line[end..].Trim());
    }

    static HashSet<string> WordsOf(string text) => [.. GetStems(text).Where(static word => !stopWords.Contains(word))];

    /// Stems: only the first five letters of a word count, because endings vary.
    static IEnumerable<string> GetStems(string text) => Word().Matches(text.ToLowerInvariant()).Select(static word => word.Value[..Math.Min(word.Length, 5)]);

    [GeneratedRegex(@"\p{L}{4,}")]
    private static partial Regex Word();
}
