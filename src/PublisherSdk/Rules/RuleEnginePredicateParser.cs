using System.Globalization;
using System.Text.RegularExpressions;

namespace Aldervane.RuleEngine;

/// Evaluates the publisher's predicates: Device:OSVersionShort >= 11 AND (User:level > 5 OR Device:Locale IN ["de-DE","de-AT"]).
/// Comparisons bind tighter than AND and OR, which have equal precedence and go from left to right. Predicates come from the publisher's server, so unknown
/// syntax is skipped and logged.
sealed partial class RuleEnginePredicateParser
{
    /// Limits the length of remote predicates, which could overflow the stack of this recursive parser otherwise.
    const int MaxTokens = 2000;

    readonly List<string> tokens = [], skippedParts = [];
    readonly Func<string, object?> findAttribute;
    int at;

    RuleEnginePredicateParser(string predicate, Func<string, object?> findAttribute)
    {
        int end = 0;
        foreach (var match in Token().EnumerateMatches(predicate))
        {
            if (tokens.Count == MaxTokens) throw new FormatException("it is too long");
            RecordSkipped(predicate[end..match.Index]);
            end = match.Index + match.Length;
            tokens.Add(predicate[match.Index..end]);
        }
        RecordSkipped(predicate[end..]);
        this.findAttribute = findAttribute;
    }

    string Current => at < tokens.Count ? tokens[at] : "";

    /// The value of the predicate. Attributes are looked up lazily: AND and OR skip the right side if the left one decides.
    public static object? Evaluate(string predicate, Func<string, object?> findAttribute)
    {
        var parser = new RuleEnginePredicateParser(predicate, findAttribute);
        var value = parser.Expression();
        // Trailing tokens after a complete expression are ignored.
        parser.RecordSkipped(string.Join(' ', parser.tokens.Skip(parser.at)));
        if (parser.skippedParts.Count > 0) Output.Warn($"Not understood in the predicate {predicate}: {string.Join(", ", parser.skippedParts)}");
        return value();
    }

    void RecordSkipped(string words)
    {
        if (!string.IsNullOrWhiteSpace(words)) skippedParts.Add(words.Trim());
    }

    Func<object?> Expression()
    {
        var value = Comparison();
        while (Current is "AND" or "OR")
        {
            bool isAnd = tokens[at++] == "AND";
            var (left, right) = (value, Comparison());
            value = () => IsTrue(left()) == isAnd ? IsTrue(right()) : !isAnd;
        }
        return value;
    }

    Func<object?> Comparison()
    {
        var value = Primary();
        while (Current is "=" or "!=" or ">" or ">=" or "<" or "<=" or "IN")
        {
            string comparator = tokens[at++];
            var (left, right) = (value, Primary());
            value = () => Compare(left(), comparator, right());
        }
        return value;
    }

    Func<object?> Primary()
    {
        // A surplus operator is skipped, such as the second sign of ==.
        if (Current is "=" or ">" or "<") RecordSkipped(tokens[at++]);
        if (Current is "" or "AND" or "OR" or "IN" or ")" or "!=" or ">=" or "<=")
        {
            RecordSkipped("an operand that is missing");
            return static () => null;
        }
        string token = tokens[at++];
        if (token[0] == '[' && token[^1] != ']') RecordSkipped("a list that doesn't end");
        if (token == "(")
        {
            var inner = Expression();
            if (Current == ")") at++;
            else RecordSkipped("a parenthesis that doesn't end");
            return inner;
        }
        if (token.Contains(':') && char.IsAsciiLetter(token[0])) return () => findAttribute(token);
        object? constant = token switch
        {
            "TRUE" or "true" => true,
            "FALSE" or "false" => false,
            ['"', .. var text, '"'] => text,
            ['[', .. var items] => Names(items.TrimEnd(']')),
            _ => double.TryParse(token, CultureInfo.InvariantCulture, out double number) ? number : null,
        };
        return () => constant;
    }

    static bool IsTrue(object? value) => value as bool? ?? throw new FormatException($"\"{value}\" is neither true nor false");

    static bool Compare(object? left, string comparator, object? right) => comparator switch
    {
        "=" => Equals(left, right),
        "!=" => !Equals(left, right),
        "IN" => right is not null && IsAmong(left, right),
        _ => left is double one && right is double other && comparator switch
        {
            ">" => one > other,
            ">=" => one >= other,
            "<" => one < other,
            _ => one <= other,
        },
    };

    static string[] Names(string items) =>
        [.. items.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(static item => item.Trim('"'))];

    static bool IsAmong(object? value, object items)
    {
        if (items is not string[] all) throw new FormatException($"\"{items}\" is no list");
        return value is not null && all.Contains(Convert.ToString(value, CultureInfo.InvariantCulture));
    }

    [GeneratedRegex(
        """[A-Za-z]+:[-.\w]+|"[^"]*"|\[(?:"[^"]*"|[^"\]])*\]|\[(?:"[^"]*"|[,\s])*|-?\d+(?:\.\d+)?|AND|OR|IN|TRUE|FALSE|true|false|[><!]=|[><=()]""",
        RegexOptions.ECMAScript)]
    private static partial Regex Token();
}
