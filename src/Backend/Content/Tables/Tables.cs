using System.Globalization;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using SharedModel;

namespace Hollyrest.Backend.Content;

/// Writes content as the SQLite tables that the game reads: a file with all columns in English, and one for each language with its texts.
sealed class Tables : IDisposable
{
    const string English = "enUS";

    /// Bit mask of the game's environments in which a row is visible.
    const int AllEnvironments = 31;

    static readonly (string, Type)[] shared =
    [
        ("id", typeof(int)), ("name", typeof(Words)), ("enabled", typeof(bool)),
        ("start", typeof(long)), ("end", typeof(long)), ("env", typeof(int)),
    ];
    static readonly JsonSerializerOptions json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new AmountConverter() },
    };

    readonly TableFile game = new();
    readonly Dictionary<string, TableFile> languages = GameText.Languages.ToDictionary(static language => language, static _ => new TableFile());

    /// Writes the columns that all tables share, followed by the members of the object that the function returns.
    public void Write<TFact, TColumns>(string table, IEnumerable<TFact> facts, Func<TFact, TColumns> toColumns) where TFact : Fact
    {
        PropertyInfo[] own = typeof(TColumns).GetProperties();
        (string Name, Type Type)[] columns = [.. shared, .. own.Select(static column => (column.Name, column.PropertyType))];
        List<object?[]> rows = [.. facts.Select(fact =>
        {
            var values = toColumns(fact);
            return (object?[])[
                fact.Id, fact.Name, true, ToSeconds(fact.Start), ToSeconds(fact.End), AllEnvironments,
                .. own.Select(column => column.GetValue(values)),
            ];
        })];
        game.Write(table, columns, rows.Select(static row => row.Select(static value => ToCell(value, English))));

        int[] read = [0, .. Enumerable.Range(0, columns.Length).Where(i => columns[i].Type == typeof(Words))];
        foreach (var (language, file) in languages)
            file.Write(table, [.. read.Select(i => columns[i])], rows.Select(row => read.Select(i => ToCell(row[i], language))));
    }

    /// Writes the texts of the game's own code.
    public void Write(string table, IReadOnlyList<GameText> texts)
    {
        foreach (var (language, file) in languages)
            file.Write(
                table, [("key", typeof(string)), ("value", typeof(string))], texts.Select(text => (object[])[text.Key, ToCell(text[language], language)]));
    }

    public static long ToSeconds(DateTime? time) => time is { } moment ? new DateTimeOffset(moment, TimeSpan.Zero).ToUnixTimeSeconds() : 0;

    static object ToCell(object? value, string language) => value switch
    {
        null => DBNull.Value,
        Words words => words[language],
        string or bool or int or long or float => value,
        Enum number => Convert.ToInt64(number, CultureInfo.InvariantCulture),
        _ => JsonSerializer.Serialize(value, json),
    };

    /// Files by the part of their name that differs: "lite" for the one with all columns, otherwise the language.
    public Dictionary<string, byte[]> ToFiles() =>
        languages.Prepend(new("lite", game)).ToDictionary(static file => file.Key, static file => file.Value.ToBytes());

    public void Dispose()
    {
        game.Dispose();
        foreach (var file in languages.Values) file.Dispose();
    }
}
