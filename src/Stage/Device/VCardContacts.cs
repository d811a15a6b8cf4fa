using System.Text;
using System.Text.RegularExpressions;
using System.Text.Unicode;

namespace Stage;

/// Reads contacts on desktops from the vCard files in the player's documents folder, which phones and mail programs can export.
public sealed partial class VCardContacts : IContacts
{
    static readonly EnumerationOptions searchOptions = new() { RecurseSubdirectories = true, MaxRecursionDepth = 3, MatchCasing = MatchCasing.CaseInsensitive };

    public static string Folder { get; set; } = Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments);

    public Task<List<Contact>> Fetch() => Task.Run(static () => !Directory.Exists(Folder)
        ? []
        : new DirectoryInfo(Folder).EnumerateFiles("*.vcf", searchOptions)
            .OrderBy(static file => file.FullName, StringComparer.Ordinal).SelectMany(Read).ToList());

    /// A file that can't be read hides none of the others.
    static List<Contact> Read(FileInfo file)
    {
        try
        {
            using var text = new StreamReader(file.FullName, Encoding.Latin1);
            // Skips genome data (Variant Call Format), which has the same extension and can be many gigabytes large.
            return text.Peek() == '#' ? [] : Read(text);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Output.Warn($"The contacts in {file.Name} can't be read: {exception.Message}");
            return [];
        }
    }

    public static List<Contact> Read(string text) => Read(new StringReader(text));

    /// Reads all versions of vCard, as a stream because embedded photos can make an address book large. Contacts need a name and at least one phone number or
    /// email address.
    static List<Contact> Read(TextReader text)
    {
        var contacts = new List<Contact>();
        string name = "", parts = "";
        List<string> phones = [], emails = [];
        foreach (string line in Unfold(text))
        {
            int colon = FindValueSeparator(line);
            if (colon < 0) continue;
            string[] property = line[..colon].Split(';');
            string value = line[(colon + 1)..];
            if (property.Any(static one => one.EndsWith("QUOTED-PRINTABLE", StringComparison.OrdinalIgnoreCase))) value = DecodeQuotedPrintable(value);
            // Some programs put cards into groups: "item1.TEL".
            switch (property[0][(property[0].LastIndexOf('.') + 1)..].ToUpperInvariant())
            {
                case "BEGIN": (name, parts, phones, emails) = ("", "", [], []); break;
                case "FN": name = Plain(value); break;
                case "N": parts = string.Join(' ', value.Split(';').Take(2).Reverse().Select(Plain).Where(static part => part.Length > 0)); break;
                case "TEL": phones.Add(Plain(value.StartsWith("tel:", StringComparison.OrdinalIgnoreCase) ? value[4..].Split(';')[0] : value)); break;
                case "EMAIL": emails.Add(Plain(value)); break;
                case "END":
                    if (name.Length == 0) name = parts;
                    if (name.Length > 0 && phones.Count + emails.Count > 0) contacts.Add(new(name, phones, emails));
                    break;
            }
        }
        return contacts;
    }

    /// Joins folded lines: a continuation begins with a blank, or follows a "=" at the end of a quoted-printable line.
    static IEnumerable<string> Unfold(TextReader text)
    {
        var whole = new StringBuilder();
        while (text.ReadLine() is { } line)
        {
            bool goesOn = whole.Length > 0 && whole[^1] == '=' && whole.ToString().Contains("QUOTED-PRINTABLE", StringComparison.OrdinalIgnoreCase);
            if (goesOn) whole.Length--;
            if (goesOn || line is [' ' or '\t', ..])
            {
                whole.Append(goesOn ? line : line[1..]);
                continue;
            }
            if (whole.Length > 0) yield return whole.ToString();
            whole.Clear().Append(line);
        }
        if (whole.Length > 0) yield return whole.ToString();
    }

    /// Returns the index of the colon before the value, or -1. Colons in quotes belong to the parameters before it.
    static int FindValueSeparator(string line)
    {
        bool isQuoted = false;
        for (int i = 0; i < line.Length; i++)
        {
            if (line[i] == '"') isQuoted = !isQuoted;
            else if (line[i] == ':' && !isQuoted) return i;
        }
        return -1;
    }

    static string DecodeQuotedPrintable(string value) => Code().Replace(value, static code => $"{(char)Convert.ToByte(code.Groups[1].Value, 16)}");

    static string Plain(string value) => DecodeCharset(value).Replace("\\n", " ", StringComparison.OrdinalIgnoreCase).Replace("\\", "").Trim();

    /// Decodes a value that was read as Latin-1. UTF-8 is decoded only after unfolding, since a fold may split a character; other text stays Latin-1, as some
    /// mail programs and older phones write it.
    static string DecodeCharset(string value)
    {
        if (value.Any(static letter => letter > byte.MaxValue)) return value;
        byte[] bytes = Encoding.Latin1.GetBytes(value);
        return Utf8.IsValid(bytes) ? Encoding.UTF8.GetString(bytes) : value;
    }

    [GeneratedRegex("=([0-9A-Fa-f]{2})")] private static partial Regex Code();
}
