using System.Text;
using System.Text.RegularExpressions;

namespace Hollyrest.Backend.Players;

/// What players may be called.
static partial class Names
{
    const int Longest = 40;

    /// What players may choose for themselves in the game.
    const int LongestChosen = 15;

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

    static readonly string[] invented = [.. from one in first from other in second let name = $"{one} {other}" where name.Length <= LongestChosen select name];

    /// For whoever hasn't chosen a name yet. Several may be called the same.
    public static string Invent() => Random.Shared.GetItems(invented, 1)[0];

    /// Letters of all scripts and emoji are welcome. What would dress up or turn round the texts that a name stands in isn't, and neither is what nobody sees.
    public static bool IsFit(string? name) => name is { Length: > 0 and <= Longest }
        && name == name.Trim()
        && !name.Any(char.IsControl)
        && !Disturbing().IsMatch(name)
        && !Invisible().IsMatch(name)
        && name.EnumerateRunes().Any(static letter => Rune.IsLetterOrDigit(letter) || Rune.IsPunctuation(letter) || Rune.IsSymbol(letter));

    [GeneratedRegex(@"<[^>]*>|[\u202A-\u202E\u2066-\u2069]")]
    private static partial Regex Disturbing();

    /// Blanks that count as letters. Those that join two others, as emoji and some scripts need them, stand between two.
    [GeneratedRegex(
        @"[\u00AD\u034F\u115F\u1160\u17B4\u17B5\u180E\u200B\u200E\u200F\u2060-\u2065\u206A-\u206F\u2800\u3164\uFEFF\uFFA0]"
        + @"|\uD834\uDD59|\uD80D[\uDC41\uDC42]|(^|[\u200C\u200D])[\u200C\u200D]|[\u200C\u200D]$")]
    private static partial Regex Invisible();
}
