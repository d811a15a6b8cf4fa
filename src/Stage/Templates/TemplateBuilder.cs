using System.Xml.Linq;

namespace Stage;

/// Builds the objects that a template file describes: each element is an object, and its tag the main component on it. The caller may provide assets of its
/// own, found by type and name.
sealed class TemplateBuilder(Func<Type, string, object?>? find = null)
{
    /// Tag of the element that holds additional components.
    const string With = "With";

    static readonly string[] special = ["name", "field", "style", "if", "flat", "template"];

    readonly Bindings bindings = new(find);
    readonly List<Action> deferredAssignments = [];
    readonly List<(Component Component, XElement At)> components = [];
    readonly int errorsBefore = Markup.Errors;

    public SceneObject? Build(XElement root) => Build(Layer.Root(root), null, null);

    /// Resolves the references, which need the whole tree.
    public void Finish()
    {
        for (int i = 0; i < deferredAssignments.Count; i++) deferredAssignments[i]();
        deferredAssignments.Clear();
        // Empty fields are most likely the result of an earlier error, and only reported without one.
        if (Markup.Errors == errorsBefore)
            foreach (var (component, at) in components) CheckFields(component, at);
    }

    static void CheckFields(Component component, XElement at)
    {
        var type = component.GetType();
        var empty = Members.Of(type).Required.Where(member => member.Get(component) is null).Select(member => $"\"{member.Name}\"").ToList();
        if (empty.Count > 0)
            Markup.Error(at, $"Nothing fills {string.Join(", ", empty)} of {type.Name}: name it in the field attribute of an element, or let it be null.");
    }

    public static object? ReadRecord(XElement root, Type type)
    {
        var builder = new TemplateBuilder();
        object? record = builder.ReadRecord(Layer.Root(root), type, null);
        builder.Finish();
        return record;
    }

    /// Whether a file describes a scene object and no record. A tag that nobody knows is taken for a component's.
    public static bool IsObject(XElement root)
    {
        string tag = root.Name.LocalName;
        return tag == MergedElement.Plain || Tags.Find(tag, typeof(Component)).Count > 0 || Tags.Find(tag, typeof(object)).Count == 0;
    }

    // ---- objects ----

    SceneObject? Build(Layer layer, SceneObject? parent, SceneObject? host)
    {
        if (!IsConditionMet(layer) || MergedElement.For(layer) is not { } merged) return null;
        var attributes = merged.Attributes;
        var item = SceneObject.Template(NameOf(merged), IsFlat(attributes, parent ?? host), parent);
        if (host is not null) bindings.Host(item, host);
        var main = merged.Type is null ? null : AddComponent(item, merged.Type, layer.Element);
        var further = merged.Layers.SelectMany(one => AddExtraComponents(item, one)).ToList();
        foreach (var (name, (at, _)) in attributes) FindOwner(item, main, name, at);
        if (attributes.TryGetValue("field", out var field)) SetFields(item, field.Text, null, field.At);

        // Members come after the children, because a setter may use fields that refer to them.
        foreach (var one in merged.Layers) AddChildren(item, main, one);
        foreach (var (component, one) in further) SetMembers(item, component, one);
        SetMembers(item, main, attributes);
        return item;
    }

    static string NameOf(MergedElement merged) =>
        (merged.Attributes.GetValueOrDefault("name").Text ?? merged.Attributes.GetValueOrDefault("field").Text)?.Split(' ')[0] ?? merged.Tag;

    static bool IsFlat(IReadOnlyDictionary<string, (XAttribute At, string Text)> attributes, SceneObject? above) =>
        attributes.TryGetValue("flat", out var wish) ? wish.Text is "true" or "yes" : above is null || above.Rectangle is not null;

    /// Sets the component's members first, because the object's place depends on whether it takes part in a layout.
    void SetMembers(SceneObject item, Component? main, IReadOnlyDictionary<string, (XAttribute At, string Text)> attributes)
    {
        var places = Placement.Names.Where(name => attributes.ContainsKey(name) && !HasPublicMember(main, name)).ToList();
        foreach (var (name, (at, text)) in attributes)
            if (!special.Contains(name) && !places.Contains(name, StringComparer.OrdinalIgnoreCase)) SetMember(item, main, name, text, at);
        Placement.Prepare(item, places);
        foreach (string name in places) Attempt(attributes[name].At, () => Placement.Set(item, name, attributes[name].Text));
    }

    /// `if="{icon}"` leaves an element out when nobody gave the icon.
    static bool IsConditionMet(Layer layer) => layer.Element.Attribute("if") is null || layer.Read("if") is not (null or "" or "false" or "no");

    Component AddComponent(SceneObject item, Type type, XElement at)
    {
        var component = (Component)Members.Of(type).Create();
        item.AttachComponent(component);
        components.Add((component, at));
        return component;
    }

    /// The components that an element has besides its main one, each with where it is written.
    List<(Component, Layer)> AddExtraComponents(SceneObject item, Layer layer)
    {
        var added = new List<(Component Component, Layer)>();
        foreach (var one in layer.Element.Elements(With).Elements().Select(layer.Inside).Where(IsConditionMet))
        {
            if (MergedElement.FindType(one.Element) is not { } type) continue;
            // Reuses a component that a style or an included template has already added.
            bool IsFree(Component other) =>
                other.GetType() == type && type.Name != layer.Element.Name.LocalName && !added.Exists(known => known.Component == other);
            added.Add((item.Components.FirstOrDefault(IsFree) ?? AddComponent(item, type, one.Element), one));
        }
        return added;
    }

    void SetMembers(SceneObject item, Component component, Layer layer)
    {
        foreach (var (at, text) in layer.Own)
            if (at.Name == "field") SetFields(item, text, component, at);
            else if (at.Name != "if") SetMember(item, component, at.Name.LocalName, text, at);
        foreach (var member in layer.Element.Elements()) SetMember(component, layer.Inside(member));
    }

    void AddChildren(SceneObject item, Component? main, Layer layer)
    {
        foreach (var child in layer.Element.Elements())
            if (child.Name == With) continue;
            else if (!char.IsLower(child.Name.LocalName[0])) Build(layer.Inside(child), item, null);
            else if (main is null) Markup.Error(child, $"\"{child.Name}\" is for a component, and this element has none.");
            else SetMember(main, layer.Inside(child));
        if (layer.Element.Nodes().OfType<XText>().FirstOrDefault(text => text.Value.Trim().Length > 0) is { } stray)
            Markup.Error(stray, $"\"{stray.Value.Trim()}\" stands between the elements: texts are written as attributes.");
    }

    static void SetFields(SceneObject item, string names, Component? only, XObject at)
    {
        foreach (string name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Bindings.SetField(item, name, only, at);
    }

    /// A public member of the component goes before the object's own attribute of that name.
    static bool HasPublicMember(Component? main, string name) => main is not null && Members.Of(main.GetType()).Named(name).Any(member => member.IsPublic);

    // ---- members ----

    /// "Mask.radius" is a member of the object's Mask, which is added when it has none.
    Component? FindOwner(SceneObject item, Component? main, string name, XObject at)
    {
        if (name.LastIndexOf('.') is not (> 0 and var dot)) return main;
        if (Tags.Find(name[..dot], typeof(Component)) is not [var type]) return null;
        return item.Components.FirstOrDefault(type.IsInstanceOfType) ?? AddComponent(item, type, at.Parent!);
    }

    void SetMember(SceneObject item, Component? component, string name, string text, XObject at)
    {
        component = FindOwner(item, component, name, at);
        name = name[(name.LastIndexOf('.') + 1)..];
        if (component is null) { Markup.Error(at, $"There is no component here that has \"{name}\"."); return; }
        if (FindMember(component.GetType(), name, at) is not { } member) return;
        if (member.Type.IsAssignableTo(typeof(Delegate)))
            Attempt(at, () => bindings.SetHandler(component, member, text));
        else if (member.Type == typeof(string) && IsTranslationKey(text))
        {
            Attempt(at, () => member.Set(component, Templates.Translate(text[1..])));
            Bindings.Note(component, new TranslatedText(member, text[1..]));
        }
        else if (IsSceneReference(member.Type)) deferredAssignments.Add(() => Assign(component, member, at, () => ReadText(text, member.Type, item)));
        else Assign(component, member, at, () => ReadText(text, member.Type, item));
    }

    /// A member written as an element, for records and lists of them.
    void SetMember(Component component, Layer layer)
    {
        if (FindMember(component.GetType(), layer.Element.Name.LocalName, layer.Element) is { } member)
            deferredAssignments.Add(() => Assign(component, member, layer.Element, () => ReadContent(layer, member.Type, component.Object)));
    }

    static Member? FindMember(Type type, string name, XObject at)
    {
        var members = Members.Of(type);
        var found = members.Named(name).FirstOrDefault();
        if (found is null) Markup.Error(at, $"{type.Name} has no \"{name}\".{Spelling.Hint(name, members.All.Select(member => member.Name))}");
        return found;
    }

    static void Assign(Component component, Member member, XObject at, Func<object?> read) => Attempt(at, () =>
    {
        member.Set(component, read());
        Bindings.Note(component, member);
    });

    static void Attempt(XObject at, Action action)
    {
        try { action(); }
        catch (FormatException exception) { Markup.Error(at, exception.Message); }
        catch (Exception exception) { Markup.Error(at, $"{exception.GetType().Name}: {exception.Message}"); }
    }

    // ---- values ----

    static bool IsTranslationKey(string text) => text.Length > 1 && text[0] == '$' && char.IsLetter(text[1]);

    static bool IsSceneReference(Type type) => Bindings.IsSceneType(Values.ElementOf(type) ?? type);

    object? ReadText(string text, Type type, SceneObject? from)
    {
        if (!IsSceneReference(type)) return type == typeof(string) && IsTranslationKey(text) ? Templates.Translate(text[1..]) : Values.Read(text, type, find);
        if (Values.ElementOf(type) is not { } element) return bindings.Resolve(text, type, from);
        string[] parts = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return Values.Gather(type, parts.Select(part => bindings.Resolve(part, element, from)));
    }

    /// The value that an element holds: a text, the items of a list, a template of its own, or a record.
    object? ReadContent(Layer layer, Type type, SceneObject? from)
    {
        var element = layer.Element;
        if (!element.HasElements && element.Value.Trim() is var text && (text.Length > 0 || type == typeof(string)))
            return ReadText(Markup.Fill(text, layer.Given) ?? "", type, from);
        if (Values.ElementOf(type) is { } one) return Values.Gather(type, element.Elements().Select(child => ReadItem(layer.Inside(child), one, from)));
        if (!Bindings.IsSceneType(type)) return ReadRecord(layer, type, from);
        return element.Elements().FirstOrDefault() is { } template ? ReadItem(layer.Inside(template), type, from) : null;
    }

    object? ReadItem(Layer layer, Type type, SceneObject? from)
    {
        if (!Bindings.IsSceneType(type) || char.IsLower(layer.Element.Name.LocalName[0])) return ReadContent(layer, type, from);
        return Build(layer, null, from) is { } template ? Bindings.Fit(template, type) : null;
    }

    object? ReadRecord(Layer layer, Type type, SceneObject? from)
    {
        if (Tags.Find(layer.Element.Name.LocalName, type) is [var named]) type = named;
        object record = Members.Of(type).Create();
        foreach (var (at, text) in layer.Own)
            if (FindMember(type, at.Name.LocalName, at) is { } member) Attempt(at, () => member.Set(record, ReadText(text, member.Type, from)));
        foreach (var child in layer.Element.Elements())
            if (FindMember(type, child.Name.LocalName, child) is { } member)
                Attempt(child, () => member.Set(record, ReadContent(layer.Inside(child), member.Type, from)));
        return record;
    }
}
