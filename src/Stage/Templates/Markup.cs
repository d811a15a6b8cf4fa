using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Stage;

/// Parses markup, fills in its placeholders, {name} or {name|default}, and reports errors with file and line.
static partial class Markup
{
    /// Limit against a stack overflow: files may come from elsewhere, and building a template recurses as deep as its elements are nested.
    const int MaxDepth = 200;

    public static XElement Parse(string text, string path)
    {
        using (var reader = XmlReader.Create(new StringReader(text)))
            while (reader.Read())
                if (reader.Depth > MaxDepth) throw new XmlException("The elements are nested too deeply.", null, ((IXmlLineInfo)reader).LineNumber, 0);
        var document = XDocument.Parse(text, LoadOptions.SetLineInfo);
        document.AddAnnotation(path);
        return document.Root!;
    }

    public static string PathOf(XObject at) => at.Document?.Annotation<string>() ?? "";

    public static int Errors { get; private set; }

    public static void Error(XObject at, string message)
    {
        Errors++;
        Output.Error($"{PathOf(at)}.xml, line {((IXmlLineInfo)at).LineNumber}: {message}");
    }

    /// Names of all placeholders in the element and below.
    public static HashSet<string> Placeholders(XElement element)
    {
        if (element.Annotation<HashSet<string>>() is { } known) return known;
        var texts = element.DescendantsAndSelf().SelectMany(one => one.Attributes().Select(attribute => attribute.Value))
            .Concat(element.DescendantNodes().OfType<XText>().Select(text => text.Value));
        var blanks = texts.SelectMany(text => PlaceholderPattern().Matches(text))
            .Select(match => match.Groups["name"].Value).ToHashSet(StringComparer.OrdinalIgnoreCase);
        element.AddAnnotation(blanks);
        return blanks;
    }

    /// The text with its placeholders filled in, or null when it is nothing but a placeholder without a value.
    public static string? Fill(string text, IReadOnlyDictionary<string, string> given)
    {
        if (!text.Contains('{')) return text;
        bool missing = false;
        string filled = PlaceholderPattern().Replace(text, match =>
        {
            if (given.TryGetValue(match.Groups["name"].Value, out string? value)) return value;
            missing |= !match.Groups["else"].Success && match.Length == text.Length;
            return match.Groups["else"].Value;
        });
        return missing ? null : filled;
    }

    [GeneratedRegex(@"\{(?<name>[A-Za-z]\w*)(\|(?<else>[^{}]*))?\}")]
    private static partial Regex PlaceholderPattern();
}
