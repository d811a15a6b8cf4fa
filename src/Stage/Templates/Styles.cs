using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Stage;

/// The style sheet, merged from all files called Styles.xml: named values (colours, sizes, distances), and attributes for a tag or for a named style.
public static partial class Styles
{
    internal const string Sheet = "Styles";
    const string Any = "Any";

    static volatile Dictionary<string, string>? values;
    static ILookup<(string Tag, string Style), XElement> rules = null!;

    /// A named value, such as the colour "leaf".
    public static T Get<T>(string name)
    {
        Load();
        if (values!.TryGetValue(name, out string? text)) return (T)Values.Read(text, typeof(T))!;
        Output.Error($"{Sheet}.xml has no value \"{name}\".{Spelling.Hint(name, values.Keys)}");
        return default!;
    }

    /// Replaces the names of values in the text by the values themselves.
    internal static string ReplaceValueNames(string text)
    {
        Load();
        return Word().Replace(text, static word => values!.GetValueOrDefault(word.Value, word.Value));
    }

    internal static IEnumerable<string> Names => values?.Keys ?? Enumerable.Empty<string>();

    /// The rules for every element of this type, from general to specific.
    internal static IEnumerable<XElement> Defaults(string tag, Type? type) => Kinds(tag, type).Reverse().SelectMany(kind => rules[(kind, "")]);

    /// The style of this name for this kind of element, or null.
    internal static XElement? Find(string tag, Type? type, string style) => Kinds(tag, type).SelectMany(kind => rules[(kind, style)]).FirstOrDefault();

    internal static IEnumerable<string> NamesFor(string tag, Type? type) =>
        Kinds(tag, type).SelectMany(kind => rules.Where(rule => rule.Key.Tag == kind)).Select(rule => rule.Key.Style);

    /// The names that an element answers to: its tag, its type and the types it builds on, then "Any".
    static IEnumerable<string> Kinds(string tag, Type? type)
    {
        Load();
        List<string> kinds = [tag];
        for (; type is not null && type != typeof(Component); type = type.BaseType) kinds.Add(type.Name);
        return kinds.Append(Any).Distinct();
    }

    static void Load()
    {
        if (values is not null) return;
        lock (typeof(Styles))
        {
            if (values is not null) return;
            var entries = Templates.PathsTo(Sheet).Select(Templates.ReadMarkup).OfType<XElement>().Elements()
                .ToLookup(static element => element.Name == nameof(Values));
            rules = entries[false].ToLookup(static element => (element.Name.LocalName, element.Attribute("style")?.Value ?? ""));
            var named = new Dictionary<string, string>();
            foreach (var value in entries[true].Attributes())
                if (!named.TryAdd(value.Name.LocalName, value.Value)) Markup.Error(value.Parent!, $"There is a value \"{value.Name}\" already.");
            values = named;
        }
    }

    internal static void Forget() => values = null;

    internal static bool IsSheet(string path) => path == Sheet || path.EndsWith('/' + Sheet, StringComparison.Ordinal);

    [GeneratedRegex(@"(?<![\w#.-])[A-Za-z][\w-]*")]
    private static partial Regex Word();
}
