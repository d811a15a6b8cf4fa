using Stage;

namespace Hollyrest.Backend.Gardens;

/// Builds one mesh with a submesh for each material.
sealed class SubmeshBuilder
{
    readonly OrderedDictionary<Material, MeshBuilder> parts = [];

    /// Returns the builder of the submesh with this material.
    public MeshBuilder this[Material surface] => parts.TryGetValue(surface, out var part) ? part : parts[surface] = new();

    public IEnumerable<Material> Surfaces => parts.Keys;

    public Mesh Build(string name)
    {
        Mesh[] built = [.. parts.Values.Select(part => part.Build(name))];
        int end = 0;
        return new(name, [.. built.SelectMany(static part => part.Vertices.ToArray())], [.. built.Select(part => end += part.VertexCount)]);
    }
}
