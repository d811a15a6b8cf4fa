using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Kinloft.Common;

public static partial class StringExtensions
{
    const string Octet = @"([0-1]?[0-9]{1,2}|25[0-5]|2[0-4][0-9])";

    public const string EmailRegexPattern = @"^(([\w-]+\.)+[\w-]+|([a-zA-Z]{1}|[\w-]{2,}))@"
        + @"((" + Octet + @"\." + Octet + @"\." + Octet + @"\." + Octet + @"){1}|([a-zA-Z]+[\w-]+\.)+[a-zA-Z]{2,4})$";

    const int MaxEmailAddressLength = 254;

    const CompareOptions LooseCompareOptions = CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace;

    [GeneratedRegex(EmailRegexPattern, RegexOptions.None, matchTimeoutMilliseconds: 5000)]
    private static partial Regex ValidEmailRegex { get; }

    public static bool IsValidEmailAddress(this string? emailAddress)
    {
        try
        {
            return emailAddress is { Length: <= MaxEmailAddressLength } && ValidEmailRegex.IsMatch(emailAddress);
        }
        catch (RegexMatchTimeoutException)
        {
            return false;
        }
    }

    /// Parses the text as a bool or an int. Returns the text itself if it is neither.
    public static object? TryGetObjectValue(this string? thing) =>
        bool.TryParse(thing, out var truth) ? truth : int.TryParse(thing, CultureInfo.InvariantCulture, out var number) ? number : thing;

    /// Compares texts without regard to case and accents: "jurgen" equals "Jürgen".
    public static StringComparer IgnoreCaseAndAccents { get; } = StringComparer.Create(CultureInfo.InvariantCulture, LooseCompareOptions);

    /// Index of the search text, ignoring case and accents; -1 if it isn't found.
    public static int IndexOfIgnoreCaseAndAccents(this string text, string typed) =>
        CultureInfo.InvariantCulture.CompareInfo.IndexOf(text, typed, LooseCompareOptions);

    public static string? NullIfBlank(this string? str) => string.IsNullOrWhiteSpace(str) ? null : str;

    public static string EnsureEndsWith(this string str, string end) => str.EndsWith(end, StringComparison.Ordinal) ? str : str + end;

    public static string Sha256(this string input) => Hash(SHA256.Create(), input);
    public static string Sha1(this string input) => Hash(SHA1.Create(), input);

    /// Hashes the text as ASCII, where any character beyond it counts as a question mark.
    public static string Md5(this string input) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(input)));

    /// Hash of the text in UTF-8, as upper-case hexadecimal digits. Disposes the algorithm.
    public static string Hash(HashAlgorithm algorithm, string input)
    {
        using (algorithm) return Convert.ToHexString(algorithm.ComputeHash(Encoding.UTF8.GetBytes(input)));
    }

    /// Edit distance (Damerau-Levenshtein): the number of characters to insert, delete or replace, or of neighbours to swap, to turn one text into the other.
    public static int Difference(this string? source, string? target)
    {
        source ??= "";
        target ??= "";
        var farther = source.Length + target.Length;

        // The first row and column lie outside the texts, so that a swap at their start has somewhere to come from.
        var costs = new int[source.Length + 2, target.Length + 2];
        for (var i = 0; i <= source.Length; i++) (costs[i + 1, 0], costs[i + 1, 1]) = (farther, i);
        for (var j = 0; j <= target.Length; j++) (costs[0, j + 1], costs[1, j + 1]) = (farther, j);
        costs[0, 0] = farther;

        Dictionary<char, int> lastRows = [];
        for (var i = 1; i <= source.Length; i++)
        {
            var lastColumn = 0;
            for (var j = 1; j <= target.Length; j++)
            {
                var (row, column) = (lastRows.GetValueOrDefault(target[j - 1]), lastColumn);
                var same = source[i - 1] == target[j - 1];
                if (same) lastColumn = j;

                var replaced = costs[i, j] + (same ? 0 : 1);
                var added = costs[i + 1, j] + 1;
                var dropped = costs[i, j + 1] + 1;
                var swapped = costs[row, column] + (i - row - 1) + 1 + (j - column - 1);
                costs[i + 1, j + 1] = Math.Min(Math.Min(replaced, added), Math.Min(dropped, swapped));
            }

            lastRows[source[i - 1]] = i;
        }

        return costs[source.Length + 1, target.Length + 1];
    }
}
