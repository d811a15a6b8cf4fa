using System.Xml.Linq;

namespace Stage;

/// One of the XML elements that make up an object: a style, an included template or the element itself, with the values for its placeholders.
sealed record Layer(XElement Element, IReadOnlyDictionary<string, string> Given, string Origin, Layer? User)
{
    static readonly IReadOnlyDictionary<string, string> nothing = new Dictionary<string, string>();

    /// Attributes that fill placeholders of a style or an included template, and therefore aren't members of the object.
    readonly HashSet<string> placeholderAttributes = new(StringComparer.OrdinalIgnoreCase);

    public static Layer Root(XElement element) => new(element, nothing, Markup.PathOf(element), null);

    /// A child element, with the same placeholder values.
    public Layer Inside(XElement element) => new(element, Given, Origin, User);

    /// A style or template that this element uses. Attributes with the names of its placeholders fill them.
    public Layer Use(XElement used, string origin)
    {
        var blanks = Markup.Placeholders(used);
        var given = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var attribute in Element.Attributes())
        {
            if (!blanks.Contains(attribute.Name.LocalName)) continue;
            placeholderAttributes.Add(attribute.Name.LocalName);
            if (Fill(attribute) is { } text) given[attribute.Name.LocalName] = text;
        }
        return new(used, given, origin, this);
    }

    public bool IsWithin(string origin) => Origin == origin || (User?.IsWithin(origin) ?? false);

    public string? Fill(XAttribute attribute) => Markup.Fill(attribute.Value, Given);
    public string? Read(string name) => Element.Attribute(name) is { } attribute ? Fill(attribute) : null;

    /// The attributes that are left for the object itself, with their placeholders filled in.
    public IEnumerable<(XAttribute At, string Text)> Own =>
        from attribute in Element.Attributes()
        where !placeholderAttributes.Contains(attribute.Name.LocalName)
        let text = Fill(attribute)
        where text is not null
        select (attribute, text);
}
