using System.Reflection;
using System.Text.RegularExpressions;

namespace SharedModel;

/// A text of the game in all its languages. Each text file in this folder holds those of one feature: a key, then an indented line with escape sequences for
/// each language, and comments that begin with #.
public sealed class GameText(string key)
{
    readonly Dictionary<string, string> translations = [];

    /// Locale codes of the supported languages, as in the names of content files. The text files use only the first two letters.
    public static IReadOnlyList<string> Languages { get; } = ["enUS", "esMX", "frFR", "deDE"];

    /// Returns the supported locale for a code in the same language, such as "de_DE". The first locale is the default.
    public static string LanguageOf(string? code) =>
        Languages.FirstOrDefault(known => code?.StartsWith(known[..2], StringComparison.OrdinalIgnoreCase) == true) ?? Languages[0];

    public static IReadOnlyList<GameText> All { get; } = Of(typeof(GameText).Assembly);

    public string Key => key;

    /// The text in the given language, or null if there is no translation.
    public string? this[string language] => translations.GetValueOrDefault(language[..2]);

    /// Reads all texts that are embedded in an assembly, from files in the same format.
    public static List<GameText> Of(Assembly part) =>
        [.. part.GetManifestResourceNames()
            .Where(static name => name.EndsWith(".txt", StringComparison.Ordinal))
            .SelectMany(file => Read(part.GetManifestResourceStream(file)!))];

    /// Returns all texts in one language, by key.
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
            else if (line.Trim().Split(' ', 2) is [var language, var words]) texts[^1].translations[language] = Regex.Unescape(words);
        return texts;
    }
}
