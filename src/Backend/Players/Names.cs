using System.Text;
using System.Text.RegularExpressions;

namespace Hollyrest.Backend.Players;

/// Validates the names of players, and generates names for new ones.
static partial class Names
{
    const int MaxLength = 40;

    /// Maximum length of a name that the game lets a player type. Generated names keep to it.
    const int MaxChosenLength = 15;

    static readonly string[] first =
    [
        "Merry", "Sunny", "Early", "Quiet", "Little", "Happy", "Gentle", "Lucky", "Bright",
        "Mossy", "Misty", "Golden", "Silver", "Curious", "Dancing", "Wandering",
    ];
    static readonly string[] second =
    [
        "Clover", "Fern", "Robin", "Thistle", "Poppy", "Wren", "Maple", "Daisy", "Hazel",
        "Finch", "Willow", "Clematis", "Sparrow", "Tulip", "Bumblebee", "Acorn",
    ];

    static readonly string[] generatedNames =
        [.. from one in first from other in second let name = $"{one} {other}" where name.Length <= MaxChosenLength select name];

    /// Banned words of the game's languages, compared without regard to case and accents. Words that are harmless in another of the languages are left out.
    static readonly HashSet<string> bannedWords = new(
    [
        "fuck", "fucker", "fuckers", "fucking", "motherfucker", "cunt", "cunts", "bitch", "bitches", "whore", "whores", "slut", "sluts", "shit", "asshole",
        "nigger", "niggers", "nigga", "niggas", "faggot", "faggots", "rapist", "nazi", "nazis", "hitler",
        "puta", "putas", "puto", "putos", "maricon", "maricones", "cabron", "cabrones", "gilipollas", "pendejo", "mierda", "violador",
        "pute", "putes", "putain", "salope", "salopes", "salaud", "connard", "connards", "connasse", "encule", "encules", "merde", "bougnoule", "violeur",
        "hure", "huren", "hurensohn", "nutte", "nutten", "fotze", "fotzen", "wichser", "ficken", "ficker", "arschloch", "scheisse",
        "schwuchtel", "neger", "kanake", "kanaken", "vergewaltiger",
    ], StringExtensions.IgnoreCaseAndAccents);

    /// Returns a random display name for a player who hasn't chosen one. It needn't be unique.
    public static string Generate() => GameRandom.Shared.GetItems(generatedNames, 1)[0];

    /// An unchanged name is always valid, even if the rules would reject it.
    public static bool IsValid(string? name, string? before) => name == before || IsValid(name);

    /// Names may contain letters of all scripts and emoji, but no markup, direction overrides or invisible characters, which would spoil the texts around them.
    public static bool IsValid(string? name) => name is { Length: > 0 and <= MaxLength }
        && name == name.Trim()
        && !name.Any(char.IsControl)
        && !MarkupOrDirectionOverride().IsMatch(name)
        && !InvisibleCharacter().IsMatch(name)
        && name.EnumerateRunes().Any(static letter => Rune.IsLetterOrDigit(letter) || Rune.IsPunctuation(letter) || Rune.IsSymbol(letter))
        && !Word().Matches(name).Any(static word => bannedWords.Contains(word.Value));

    [GeneratedRegex(@"<[^>]*>|[\u202A-\u202E\u2066-\u2069]")]
    private static partial Regex MarkupOrDirectionOverride();

    [GeneratedRegex(@"[\p{L}\p{M}]+")]
    private static partial Regex Word();

    /// Matches invisible characters. Zero-width joiners and non-joiners, which emoji and some scripts need, are only matched if they don't stand between two
    /// visible characters.
    [GeneratedRegex(
        @"[\u00AD\u034F\u115F\u1160\u17B4\u17B5\u180E\u200B\u200E\u200F\u2060-\u2065\u206A-\u206F\u2800\u3164\uFEFF\uFFA0]"
        + @"|\uD834\uDD59|\uD80D[\uDC41\uDC42]|(^|[\u200C\u200D])[\u200C\u200D]|[\u200C\u200D]$")]
    private static partial Regex InvisibleCharacter();
}
