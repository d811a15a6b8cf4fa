using System.Reflection;
using System.Xml.Linq;

namespace Stage;

/// Connects the elements of a template file: fields with elements, callbacks with methods, references with the elements or assets that they name.
sealed class Bindings(Func<Type, string, object?>? find)
{
    const BindingFlags Methods = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly Dictionary<SceneObject, SceneObject> hosts = [];

    /// Records the element that a nested template is written in, so that its references can also name elements above that one.
    public void Host(SceneObject template, SceneObject host) => hosts[template] = host;

    IEnumerable<SceneObject> SelfAndAncestors(SceneObject? item)
    {
        for (; item is not null; item = item.Parent ?? hosts.GetValueOrDefault(item)) yield return item;
    }

    /// The part of an object that has the given type: the object itself, its rectangle or one of its components.
    public static object? Fit(SceneObject item, Type type) =>
        type == typeof(SceneObject) ? item
        : type == typeof(Rectangle) ? item.Rectangle
        : item.Components.FirstOrDefault(type.IsInstanceOfType);

    /// Whether values of a type refer to parts of the scene tree.
    public static bool IsSceneType(Type type) => type.IsAssignableTo(typeof(IHasSceneObject)) || (type.IsInterface && Values.ElementOf(type) is null);

    /// Assigns an element, or one component on it, to the field of this name on the nearest component above. A list collects several elements.
    public static void SetField(SceneObject item, string name, Component? only, XObject at)
    {
        for (var above = item.Parent; above is not null; above = above.Parent)
            foreach (var view in above.Components)
                foreach (var member in Members.Of(view.GetType()).Named(name))
                    if (TrySetField(view, member, type => only is null ? Fit(item, type) : type.IsInstanceOfType(only) ? only : null)) return;
        var fields = Components(item.Parent).SelectMany(view => Members.Of(view.GetType()).All)
            .Where(member => Fit(item, Values.ElementOf(member.Type) ?? member.Type) is not null).Select(member => member.Name);
        Markup.Error(at, $"No view above has a field \"{name}\" for this.{Spelling.Hint(name, fields)}");
    }

    static IEnumerable<Component> Components(SceneObject? item)
    {
        for (; item is not null; item = item.Parent)
            foreach (var component in item.Components) yield return component;
    }

    static bool TrySetField(Component view, Member member, Func<Type, object?> fit)
    {
        if (fit(member.Type) is { } value) member.Set(view, value);
        else if (Values.ElementOf(member.Type) is { } element && fit(element) is { } one)
        {
            var others = ((System.Collections.IEnumerable?)member.Get(view))?.Cast<object?>() ?? [];
            member.Set(view, Values.Gather(member.Type, [.. others, one]));
        }
        else return false;
        Note(view, member);
        return true;
    }

    /// Records a trait that copies of the component take over. It replaces an earlier one for the same member.
    public static void Note(Component component, Trait trait)
    {
        var others = component.Traits.Where(other => other.Target != trait.Target);
        bool isKeptAnyway = trait is Member member && Members.Of(component.GetType()).Kept.Contains(member);
        component.Traits = isKeptAnyway ? [.. others] : [.. others, trait];
    }

    /// Binds the method of this name on the nearest view above that has one.
    public void SetHandler(Component component, Member callback, string name)
    {
        var views = SelfAndAncestors(component.Object).SelectMany(item => item.Components).ToList();
        var found = views.Select(view => FindMethod(view.GetType(), name)).FirstOrDefault(method => method is not null);
        if (found is null)
        {
            var all = views.SelectMany(view => view.GetType().GetMethods(Methods)).Select(method => method.Name);
            throw new FormatException($"No view above has a method \"{name}\".{Spelling.Hint(name, all)}");
        }
        var wanted = callback.Type.GetMethod("Invoke")!;
        var taken = found.GetParameters().Select(one => one.ParameterType);
        var given = wanted.GetParameters().Select(one => one.ParameterType);
        if (!taken.SequenceEqual(given) || found.ReturnType != wanted.ReturnType)
        {
            string call = $"{callback.Type.Name}({string.Join(", ", given.Select(type => type.Name))})";
            throw new FormatException($"{found.DeclaringType!.Name}.{name} doesn't fit {callback}, which calls {call}.");
        }
        Note(component, new Handler(callback, found));
    }

    static MethodInfo? FindMethod(Type? type, string name)
    {
        for (; type is not null && type != typeof(Component); type = type.BaseType)
            if (type.GetMethods(Methods).FirstOrDefault(method => method.Name == name) is { } found) return found;
        return null;
    }

    /// Resolves a reference: "#name" is the nearest element of that name, searched outwards, and other texts name an asset or a template.
    public object? Resolve(string text, Type type, SceneObject? from)
    {
        if (text is "" or "none") return null;
        if (text[0] != '#')
        {
            if ((find ?? Templates.Find)(type, text) is { } asset) return asset;
            if (Templates.Missing(text) is { } message) throw new FormatException(message);
            if (Templates.Load(text) is not { } template) return null; // reported there
            return Fit(template, type) ?? throw new FormatException($"The template \"{text}\" has no {type.Name}.");
        }
        foreach (var near in SelfAndAncestors(from))
        {
            var named = Below(near).Where(item => item.Name == text[1..]);
            if (named.Select(item => Fit(item, type)).FirstOrDefault(fit => fit is not null) is { } found) return found;
        }
        throw new FormatException(
            $"There is no {type.Name} \"{text}\".{Spelling.Hint(text, SelfAndAncestors(from).SelectMany(Below).Select(item => "#" + item.Name))}");
    }

    static IEnumerable<SceneObject> Below(SceneObject item) => item.Children.SelectMany(Below).Prepend(item);
}
