using System.Globalization;
using System.Text.RegularExpressions;

namespace Aldervane.Torvane;

/// Evaluates the comparisons of tests, such as `GlobalData.Level >= before + 1`. A name is a published variable; a path with dots is a member of the game's
/// code, which is read at the moment. Other words, and numbers, stand for themselves.
public static partial class TorvaneAssertion
{
    public static bool Assert(string expressionText)
    {
        var sides = Comparison().Match(expressionText);
        if (!sides.Success) throw new ArgumentException($"\"{expressionText}\" compares nothing");
        string left = Work(sides.Groups[1].Value), right = Work(sides.Groups[3].Value);
        int order = Number(left) is { } first && Number(right) is { } second ? first.CompareTo(second) : string.CompareOrdinal(left, right);
        return sides.Groups[2].Value switch { "=" => order == 0, "!=" => order != 0, "<" => order < 0, "<=" => order <= 0, ">" => order > 0, _ => order >= 0 };
    }

    /// Evaluates one side of a comparison: a sum or difference, or else a single value, which may contain spaces.
    static string Work(string side)
    {
        string[] words = side.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length % 2 == 0 || words.Length < 3 || !words.Where(static (_, place) => place % 2 == 1).All(static word => word is "+" or "-"))
            return ValueOf(side.Trim());
        decimal sum = 0;
        for (int i = 0; i < words.Length; i += 2)
        {
            decimal value = Number(ValueOf(words[i])) ?? throw new ArgumentException($"{words[i]} is no number");
            sum += i > 0 && words[i - 1] == "-" ? -value : value;
        }
        return sum.ToString(CultureInfo.InvariantCulture);
    }

    static string ValueOf(string word) =>
        TorvaneVariableRegistry.GetVariableValue(word) ?? (Member().IsMatch(word) ? TorvaneVariableRegistry.ReadMember(word) : word);

    static decimal? Number(string text) => decimal.TryParse(text, CultureInfo.InvariantCulture, out decimal number) ? number : null;

    [GeneratedRegex("^(.+?) *(!=|<=|>=|=|<|>) *(.+)$")] private static partial Regex Comparison();
    [GeneratedRegex(@"^[A-Z]\w*(\.\w+(\([\d,]*\))?)+$")] private static partial Regex Member();
}
