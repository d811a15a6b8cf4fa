using System.Text.RegularExpressions;

namespace Hollyrest.Backend.Players;

/// What players may be called.
static partial class Names
{
    const int Longest = 40;

    /// Letters of all scripts and emoji are welcome. What would dress up or turn round the texts that a name stands in isn't.
    public static bool IsFit(string? name) => name is { Length: > 0 and <= Longest } && name == name.Trim() && !name.Any(char.IsControl) && !Disturbing().IsMatch(name);

    [GeneratedRegex(@"<[^>]*>|[\u202A-\u202E\u2066-\u2069]")] private static partial Regex Disturbing();
}
