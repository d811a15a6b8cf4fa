using System.Xml.Linq;

namespace Stage;

/// All layers that make up an element, from general to specific: the styles of its type, the template that its tag names, the styles that it asks for, and the
/// element itself.
sealed class MergedElement(string tag, Type? type)
{
    /// The tag of an object without a component of its own.
    public const string Plain = "Object";

    IReadOnlyDictionary<string, (XAttribute At, string Text)>? attributes;

    public string Tag => tag;
    public Type? Type => type;
    public List<Layer> Layers { get; } = [];

    /// Attributes by name, in upper or lower case. A later layer overrides an earlier one.
    public IReadOnlyDictionary<string, (XAttribute At, string Text)> Attributes => attributes ??= Layers.SelectMany(layer => layer.Own)
        .GroupBy(own => own.At.Name.LocalName, StringComparer.OrdinalIgnoreCase)
        .ToDictionary(group => group.Key, group => group.Last(), StringComparer.OrdinalIgnoreCase);

    /// Collects the layers of an element. Returns null if its tag is unknown or its template can't be used, which is reported.
    public static MergedElement? For(Layer layer)
    {
        string tag = layer.Element.Name.LocalName;
        MergedElement? merged;
        if (FindTemplatePath(layer, tag) is { } path)
        {
            if (layer.IsWithin(path))
            {
                Markup.Error(layer.Element, $"\"{path}\" stands in itself.");
                return null;
            }
            if (Templates.Missing(path) is { } message) Markup.Error(layer.Element, message);
            merged = Templates.ReadMarkup(path) is { } part ? For(layer.Use(part, path)) : null;
            if (merged is null) return null;
        }
        else
        {
            Type? type = null;
            if (tag != Plain && (type = FindType(layer.Element)) is null) return null;
            merged = new(tag, type);
            foreach (var rule in Styles.Defaults(tag, type)) AddStyle(merged, layer, rule);
        }
        foreach (string style in (layer.Read("style") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (Styles.Find(merged.Tag, merged.Type, style) is { } rule) AddStyle(merged, layer, rule);
            else
            {
                string hint = Spelling.Hint(style, Styles.NamesFor(merged.Tag, merged.Type));
                Markup.Error(layer.Element.Attribute("style")!, $"There is no style \"{style}\" for {merged.Tag}.{hint}");
            }
        merged.Layers.Add(layer);
        return merged;
    }

    static void AddStyle(MergedElement merged, Layer layer, XElement rule)
    {
        string origin = $"style {rule.Name} {rule.Attribute("style")?.Value}";
        if (layer.IsWithin(origin)) Markup.Error(rule, "This style uses itself.");
        else merged.Layers.Add(layer.Use(rule, origin));
    }

    /// The path of the template that an element names, by its tag or its `template` attribute, or null. At the root of a file, a tag with the file's own name
    /// means the component.
    static string? FindTemplatePath(Layer layer, string tag)
    {
        if (layer.Read("template") is { } given) return given;
        string own = Markup.PathOf(layer.Element), folder = own[..(own.LastIndexOf('/') + 1)];
        if (layer.Element.Parent is null && own == folder + tag) return null;
        var paths = Templates.PathsTo(tag).ToList();
        if (paths.Count > 1 && !paths.Contains(folder + tag))
            Markup.Error(layer.Element, $"\"{tag}\" may be {string.Join(" or ", paths)}: write <Object template=\"{paths[0]}\"/>.");
        return paths.Contains(folder + tag) ? folder + tag : paths.FirstOrDefault();
    }

    public static Type? FindType(XElement element)
    {
        string tag = element.Name.LocalName;
        var types = Tags.Find(tag, typeof(Component));
        if (types.Count == 1) return types[0];
        if (types.Count > 1) Markup.Error(element, $"\"{tag}\" may be {string.Join(" or ", types)}: write more of its name.");
        else
        {
            var known = Tags.Components.Select(type => type.Name).Concat(Templates.Names).Append(Plain);
            Markup.Error(element, $"There is no component and no template \"{tag}\".{Spelling.Hint(tag, known)}");
        }
        return null;
    }
}
