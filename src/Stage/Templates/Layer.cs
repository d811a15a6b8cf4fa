using System.Xml.Linq;

namespace Stage;

/// An element as one of the sources of an object: a style, a part or the element itself, each with what fills its blanks.
sealed record Layer(XElement Element, IReadOnlyDictionary<string, string> Given, string Origin, Layer? User)
{
    static readonly IReadOnlyDictionary<string, string> nothing = new Dictionary<string, string>();

    /// Attributes that fill the blanks of a style or part, and so aren't the object's own.
    readonly HashSet<string> spent = new(StringComparer.OrdinalIgnoreCase);

    public static Layer Root(XElement element) => new(element, nothing, Markup.PathOf(element), null);

    /// A child of this element, as the same file sees it.
    public Layer Inside(XElement element) => new(element, Given, Origin, User);

    /// A style or part that this element uses: attributes named like its blanks fill them.
    public Layer Use(XElement used, string origin)
    {
        var blanks = Markup.Blanks(used);
        var given = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var attribute in Element.Attributes())
        {
            if (!blanks.Contains(attribute.Name.LocalName)) continue;
            spent.Add(attribute.Name.LocalName);
            if (Fill(attribute) is { } text) given[attribute.Name.LocalName] = text;
        }
        return new(used, given, origin, this);
    }

    public bool IsWithin(string origin) => Origin == origin || (User?.IsWithin(origin) ?? false);

    public string? Fill(XAttribute attribute) => Markup.Fill(attribute.Value, Given);
    public string? Read(string name) => Element.Attribute(name) is { } attribute ? Fill(attribute) : null;

    /// The attributes that are left for the object, with their texts.
    public IEnumerable<(XAttribute At, string Text)> Own =>
        from attribute in Element.Attributes()
        where !spent.Contains(attribute.Name.LocalName)
        let text = Fill(attribute)
        where text is not null
        select (attribute, text);
}
