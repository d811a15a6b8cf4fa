using System.Reflection;
using System.Text.RegularExpressions;

namespace SharedModel;

/// A text of the game in all its languages. The files in this folder hold them, one for each feature: a key, and indented under it
/// a line for each language. \n stands for a line break, and what begins with # is a note to other writers.
public sealed class GameText(string key)
{
    readonly Dictionary<string, string> words = [];

    /// By the codes that files bear in their names; writers use the first two letters.
    public static IReadOnlyList<string> Languages { get; } = ["enUS", "esMX", "frFR", "deDE"];

    /// For any code that begins like one of them, such as "de_DE". The first is for everybody else.
    public static string LanguageOf(string? code) =>
        Languages.FirstOrDefault(known => code?.StartsWith(known[..2], StringComparison.OrdinalIgnoreCase) == true) ?? Languages[0];

    public static IReadOnlyList<GameText> All { get; } = Of(typeof(GameText).Assembly);

    public string Key => key;

    /// Null while nobody has written it in that language.
    public string? this[string language] => words.GetValueOrDefault(language[..2]);

    /// Those that came with a part of the program, from files like the ones here.
    public static List<GameText> Of(Assembly part) =>
        [.. part.GetManifestResourceNames()
            .Where(static name => name.EndsWith(".txt", StringComparison.Ordinal))
            .SelectMany(file => Read(part.GetManifestResourceStream(file)!))];

    /// By key.
    public static IReadOnlyDictionary<string, string> In(string language)
    {
        var texts = new Dictionary<string, string>();
        foreach (var text in All)
            if (text[language] is { } words) texts[text.Key] = words;
        return texts;
    }

    static List<GameText> Read(Stream file)
    {
        using var lines = new StreamReader(file);
        var texts = new List<GameText>();
        while (lines.ReadLine() is { } line)
            if (line.Length == 0 || line[0] == '#') continue;
            else if (!char.IsWhiteSpace(line[0])) texts.Add(new(line.TrimEnd()));
            else if (line.Trim().Split(' ', 2) is [var language, var words]) texts[^1].words[language] = Regex.Unescape(words);
        return texts;
    }
}
