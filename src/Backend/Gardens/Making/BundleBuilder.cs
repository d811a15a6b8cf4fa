using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Builds the bundle of a garden or an item: a template that places everything, with its meshes and materials. The template's root can be a component of the
/// game.
sealed class BundleBuilder(string name, string root = "Object")
{
    readonly XElement scene = new(root, new XAttribute("name", name), new XAttribute("flat", "no"));
    readonly Dictionary<MeshForm, (Mesh Mesh, string Surfaces)> meshes = [];
    readonly List<Scatter> scatters = [];
    readonly OrderedDictionary<string, Material> surfaces = [];

    XElement? here;
    bool hasGestures;

    XElement Here => here ?? scene;

    /// Adds an element to the current group, such as a camera or a lamp.
    public void Add(XElement element) => Here.Add(element);

    /// Adds a form at a position in metres, turned by degrees. A group keeps its parts together if there are several.
    public void Put(Form form, Vector3 at = default, float turn = 0, float scale = 1, string? name = null) =>
        Put(form, at, new Vector3(0, turn, 0), scale, name);

    public void Put(Form form, Vector3 at, Vector3 angles, float scale = 1, string? name = null)
    {
        var group = Fill(new("Object"), () => form.Put(this));
        // A single element needs no group, unless it has a transform of its own.
        if (group.Elements().Count() == 1 && group.Elements().Single() is var only && !HasTransform(only)) group = only;
        if (name is not null) group.SetAttributeValue("name", name);
        Add(WithTransform(group, at, angles, scale));
    }

    static bool HasTransform(XElement element) => element.Attributes().Any(static one => one.Name.LocalName is "position" or "rotation" or "scale");

    static XElement WithTransform(XElement element, Vector3 at, Vector3 angles, float scale)
    {
        if (at != default) element.Add(new XAttribute("position", FormatValue(at)));
        if (angles != default) element.Add(new XAttribute("rotation", FormatValue(angles)));
        if (scale != 1) element.Add(new XAttribute("scale", FormatValue(new Vector3(scale))));
        return element;
    }

    /// Adds a mesh that casts no shadow, for what lies flat on the ground.
    public void Lay(MeshForm form, Vector3 at = default, float turn = 0, float scale = 1) =>
        Add(WithTransform(Renderer(nameof(MeshRenderer), form, shadows: false), at, new(0, turn, 0), scale));

    /// Adds a group with an idle animation, and everything that the action puts into it. The group swings by "turn" (degrees) and "shift" (metres), and takes
    /// "round" seconds for a full circle.
    public void Move(Vector3 at, Action put, Vector3 turn = default, Vector3 shift = default, float seconds = 3, float rest = 0, float round = 0)
    {
        var idle = new XElement(nameof(Idle), new XAttribute("position", FormatValue(at)), new XAttribute("seconds", seconds));
        if (turn != default) idle.Add(new XAttribute("turn", FormatValue(turn)));
        if (shift != default) idle.Add(new XAttribute("shift", FormatValue(shift)));
        if (rest != 0) idle.Add(new XAttribute("rest", rest));
        if (round != 0) idle.Add(new XAttribute("round", round));
        Add(Fill(idle, put));
    }

    /// Adds a body part of an animal, which consists of everything that the action puts. It takes part in the given gestures.
    public void Live(Vector3 at, Action put, params PartGesture[] gestures)
    {
        for (int i = gestures.Length - 1; i >= 0; i--)
        {
            var (gesture, inner) = (gestures[i].ToMarkup(i == 0 ? at : default), put);
            put = () => Add(Fill(gesture, inner));
        }
        put();
        hasGestures = true;
    }

    /// Adds a light with its reach in metres. The lamp that seems to give it is a separate mesh.
    public void Shine(Vector3 at, float reach = 3, float intensity = 1) =>
        Add(new XElement(nameof(Lamp), new XAttribute("position", FormatValue(at)), new XAttribute("reach", reach), new XAttribute("intensity", intensity)));

    /// Adds an element, with everything that the action puts as its children.
    public void PutInto(XElement group, Action put) => Add(Fill(group, put));

    XElement Fill(XElement group, Action put)
    {
        var outer = here;
        here = group;
        put();
        here = outer;
        return group;
    }

    /// Whether meshes get colliders, for touches and for items that stand on this one.
    public bool HasColliders { get; init; }

    /// Whether the bundle can contain components of the game, which play the gestures of animals.
    public bool IsForGame { get; init; }

    /// Adds the mesh itself, without a transform. Only forms call this.
    public void Add(MeshForm form)
    {
        var element = Renderer(nameof(MeshRenderer), form, shadows: true);
        if (HasColliders) element.Add(new XAttribute($"{nameof(MeshCollider)}.enabled", true));
        Add(element);
    }

    /// Adds many copies of a mesh as instances, without shadows. Their places are relative to the template's root, not to the current group.
    public void PutInstances(MeshForm form, IEnumerable<Matrix4x4> places)
    {
        var element = Renderer(nameof(MeshInstances), form, shadows: false);
        var scatter = new Scatter($"{meshes[form].Mesh.Name} {scatters.Count}", [.. places]);
        scatters.Add(scatter);
        element.Add(new XAttribute("scatter", scatter.Name));
        scene.Add(element);
    }

    XElement Renderer(string tag, MeshForm form, bool shadows)
    {
        if (!meshes.TryGetValue(form, out var solid)) solid = meshes[form] = Make(form);
        var element = new XElement(
            tag, new XAttribute("name", form.Name), new XAttribute("mesh", solid.Mesh.Name), new XAttribute("sharedMaterials", solid.Surfaces));
        if (!shadows) element.Add(new XAttribute("shadows", ShadowCasting.Off));
        return element;
    }

    (Mesh, string) Make(MeshForm form)
    {
        var parts = new SubmeshBuilder();
        form.Shape(parts, new(form.Seed));
        foreach (var surface in parts.Surfaces) surfaces.TryAdd(surface.Name, surface);
        return (parts.Build($"{form.Name} {meshes.Count}"), string.Join(", ", parts.Surfaces));
    }

    /// Adds a material with which the game replaces that of a floor, a wall or water.
    public void Bring(Material surface)
    {
        surfaces.TryAdd(surface.Name, surface);
        Set("replacementMaterials", surface.Name);
    }

    /// Sets a property of the component at the root.
    public void Set(string field, string value) => scene.Add(new XAttribute(field, value));

    public Bundle Pack()
    {
        if (hasGestures && IsForGame) scene.Name = "CritterAnimationController";
        var bundle = new Bundle(name).Add(name, scene);
        foreach (var surface in surfaces.Values)
        {
            bundle.Add(surface);
            if (surface.Texture is { } texture) bundle.Add(texture);
        }
        foreach (var (mesh, _) in meshes.Values) bundle.Add(mesh);
        foreach (var scatter in scatters) bundle.Add(scatter);
        return bundle;
    }

    /// Writes a record as an element with an attribute for each property.
    public static XElement Record(string tag, object record) =>
        new(tag, record.GetType().GetProperties().Where(static one => one.CanWrite).Select(one => new XAttribute(one.Name, one.GetValue(record) switch
        {
            Vector3 vector => FormatValue(vector),
            Color color => FormatValue(color),
            var other => other!,
        })));

    public static string FormatValue(Color color)
    {
        SkiaSharp.SKColor bytes = color;
        return $"#{bytes.Red:X2}{bytes.Green:X2}{bytes.Blue:X2}{bytes.Alpha:X2}";
    }

    public static string FormatValue(Vector3 vector) => string.Create(CultureInfo.InvariantCulture, $"{vector.X:0.###} {vector.Y:0.###} {vector.Z:0.###}");
}
