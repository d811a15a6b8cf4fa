using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;

namespace Stage;

/// Loads and caches templates: markup files for screens, popups, rows and scenes, as inactive objects that can be measured and copied.
public static class Templates
{
    static readonly ConcurrentDictionary<string, SceneObject?> loaded = [];
    static readonly ConcurrentDictionary<string, object?> records = [];
    static readonly ConcurrentDictionary<string, XElement?> markup = [];
    static ILookup<string, string>? pathsByName;
    static readonly ITemplateSource resources = new FolderSource(Path.Combine(AppContext.BaseDirectory, "Resources"));
    static ITemplateSource source = resources;

    public static ITemplateSource Source
    {
        get => source;
        set
        {
            source = value;
            Forget();
        }
    }

    /// Gives the text for a key: markup writes it as text="$Key".
    public static Func<string, string> Translate { get; set; } = static key => key;

    /// Finds an asset that markup refers to, such as a mesh or a picture, by type and name; null when there is none.
    public static Func<Type, string, object?> Find { get; set; } = static (_, _) => null;

    /// Whether there is a file of this name, whatever it holds.
    public static bool Has(string name) => PathsTo(name).Any();

    /// The template in the file of this name, in whatever folder it lies. When there is none, that is reported and the answer is null.
    public static SceneObject? Load(string name)
    {
        string path = PathTo(name);
        if (loaded.TryGetValue(path, out var template)) return template;
        if (Missing(path) is { } message) Output.Error(message);
        return ReadMarkup(path) is { } root ? Build(root, built => loaded[path] = Named(built, path)) : loaded[path] = null;
    }

    /// Screens and popups are known by the names of their files, whatever component is at their root.
    static SceneObject? Named(SceneObject? built, string path)
    {
        if (built is not null) built.Name = path[(path.LastIndexOf('/') + 1)..];
        return built;
    }

    /// A live copy of a template, or null.
    public static SceneObject? Create(string name, SceneObject? under = null) => Load(name)?.Copy(under);

    /// Builds a template from a text. The caller can provide assets of its own, such as those of a bundle. 3D scenes may be parsed on a worker thread, but
    /// canvas objects only on the main thread.
    public static SceneObject? Parse(string text, string name = "markup", Func<Type, string, object?>? find = null) =>
        ParseMarkup(text, name) is { } root ? Build(root, static _ => { }, find) : null;

    /// Reads a record from a file, such as settings: attributes and elements set its members. All callers share one cached instance.
    public static T? Read<T>(string name) where T : class =>
        (T?)records.GetOrAdd(PathTo(name), static path =>
        {
            if (Missing(path) is { } message) Output.Error(message);
            return ReadMarkup(path) is { } root ? TemplateBuilder.ReadRecord(root, typeof(T)) : null;
        });

    /// Reads the record from the file of the same name, or makes one with default values if there is none.
    public static T ReadOrNew<T>() where T : class, new() => (Has(typeof(T).Name) ? Read<T>(typeof(T).Name) : null) ?? new();

    /// Loads every template in a folder and below it. Records there are read as well, so that their mistakes are reported too.
    public static IEnumerable<(string Path, SceneObject? Template)> LoadAll(string folder = "")
    {
        foreach (string path in source.Paths.Where(path => path.StartsWith(folder, StringComparison.Ordinal) && !Styles.IsSheet(path)))
            if (ReadMarkup(path) is { } root && !TemplateBuilder.IsObject(root)) TemplateBuilder.ReadRecord(root, typeof(object));
            else yield return (path, Load(path));
    }

    /// Preloading, on any thread: parses all files and reflects on the types that they name, which is half the work of loading them. Returns the paths of the
    /// templates, the smallest first, so that loading one rarely means loading many others.
    public static IReadOnlyList<string> ParseAll()
    {
        foreach (var type in Tags.Components) _ = Members.Of(type).Required;
        return [.. source.Paths
            .Where(static path => !Styles.IsSheet(path) && ReadMarkup(path) is { } root && TemplateBuilder.IsObject(root))
            .OrderBy(static path => ReadMarkup(path)!.Descendants().Count())];
    }

    /// Drops all that was loaded, so that it is read anew.
    public static void Forget()
    {
        loaded.Clear();
        records.Clear();
        markup.Clear();
        pathsByName = null;
        Styles.Forget();
    }

    internal static void Reset()
    {
        if (source != resources) Source = resources;
        (Translate, Find) = (static key => key, static (_, _) => null);
    }

    static SceneObject? Build(XElement root, Action<SceneObject?> announce, Func<Type, string, object?>? find = null)
    {
        var builder = new TemplateBuilder(find);
        var built = Arrangement.Hold(() => builder.Build(root));
        // Circular references: the template is cached before its references are resolved, since they may lead back to it.
        announce(built);
        builder.Finish();
        return built;
    }

    /// The markup of a file, or null when there is none or it can't be read; the latter is reported here.
    internal static XElement? ReadMarkup(string path)
    {
        if (markup.TryGetValue(path, out var known)) return known;
        return source.Read(path) is { } text ? markup[path] = ParseMarkup(text, path) : null;
    }

    /// The error message for a missing file, or null when the file exists.
    internal static string? Missing(string name) =>
        PathTo(name) is var path && (ReadMarkup(path) is not null || markup.ContainsKey(path))
            ? null
            : $"There is no template \"{name}\".{Spelling.Hint(name, Names)}";

    static XElement? ParseMarkup(string text, string path)
    {
        try { return Markup.Parse(text, path); }
        catch (XmlException exception)
        {
            Output.Error($"{path}.xml, line {exception.LineNumber}: {exception.Message}");
            return null;
        }
    }

    /// Finds a file by its name. Where several files share a name, the folder is needed, too: "Shop/Row".
    static string PathTo(string name) => PathsTo(name).FirstOrDefault(name);

    /// The files of this name, in whatever folder.
    internal static IEnumerable<string> PathsTo(string name) => PathsByName[name];

    /// Of all files, without their folders.
    public static IEnumerable<string> Names => PathsByName.Select(static paths => paths.Key);

    static ILookup<string, string> PathsByName => pathsByName ??= source.Paths.ToLookup(static path => path[(path.LastIndexOf('/') + 1)..]);
}
