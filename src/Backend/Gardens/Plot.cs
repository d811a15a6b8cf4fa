using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Collects what stands in a garden, or makes up an item, into a bundle: the template that places everything, and what it is made of.
sealed class Plot(string name)
{
    const string Paint = "paint";

    readonly XElement scene = new("Object", new XAttribute("name", name), new XAttribute("flat", "no"));
    readonly Dictionary<string, Mesh> meshes = [];
    readonly List<Scatter> scatters = [];
    readonly Dictionary<string, Material> materials = new() { [Paint] = new(Paint) };

    /// Further elements of the scene, such as its camera.
    public void Add(XElement element) => scene.Add(element);

    public void Put(Mesh mesh, Vector3 at = default, float turn = 0, float scale = 1, ShadowCasting shadows = ShadowCasting.On, Material? material = null) =>
        scene.Add(Renderer(nameof(MeshRenderer), mesh, material, shadows, new XAttribute("position", Spell(at)), new XAttribute("rotation", Spell(new(0, turn, 0))), new XAttribute("scale", Spell(new(scale)))));

    /// Many copies that throw no shadow.
    public void Sow(Mesh mesh, IEnumerable<Matrix4x4> places)
    {
        var scatter = new Scatter(mesh.Name, [.. places]);
        scatters.Add(scatter);
        scene.Add(Renderer(nameof(MeshInstances), mesh, null, ShadowCasting.Off, new XAttribute("scatter", scatter.Name)));
    }

    XElement Renderer(string tag, Mesh mesh, Material? material, ShadowCasting shadows, params XAttribute[] place)
    {
        meshes.TryAdd(mesh.Name, mesh);
        if (material is not null) materials.TryAdd(material.Name, material);
        return new(tag, new XAttribute("name", mesh.Name), new XAttribute("mesh", mesh.Name), new XAttribute("sharedMaterials", material?.Name ?? Paint), new XAttribute("shadows", shadows), place);
    }

    public Bundle Pack()
    {
        var bundle = new Bundle(name).Add(name, scene);
        foreach (var material in materials.Values) bundle.Add(material);
        foreach (var mesh in meshes.Values) bundle.Add(mesh);
        foreach (var scatter in scatters) bundle.Add(scatter);
        return bundle;
    }

    public static string Spell(Vector3 vector) => string.Create(CultureInfo.InvariantCulture, $"{vector.X:0.###} {vector.Y:0.###} {vector.Z:0.###}");
}
