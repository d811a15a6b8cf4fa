using SharedModel;

namespace Hollyrest.Backend.Content;

/// A text in all languages of the game.
public sealed class Words(Func<string, string> write)
{
    static readonly Dictionary<string, GameText> written = GameText.Of(typeof(Words).Assembly).ToDictionary(static text => text.Key);

    public string this[string language] => write(language);

    /// Reads a text from the files in the folder Words. Several parts can share a key, separated by vertical bars.
    public static Words Of(string key, int part = 0) => new(language => Find(key, language).Split(" | ") is var parts && part < parts.Length
        ? parts[part]
        : throw new KeyNotFoundException($"\"{key}\" has only {parts.Length} parts in {language}."));

    /// A text whose placeholders are filled with others.
    public static Words Filled(string key, params Words[] others) =>
        new(language => string.Format(Find(key, language), [.. others.Select(other => other[language])]));

    static string Find(string key, string language) =>
        (written.GetValueOrDefault(key) ?? throw new KeyNotFoundException($"There are no words for \"{key}\"."))[language]
            ?? throw new KeyNotFoundException($"\"{key}\" isn't written in {language}.");

    public static implicit operator Words(string same) => new(_ => same);

    public override string ToString() => this["enUS"];
}
