using System.Numerics;

namespace Stage;

/// Many copies of one mesh in a single call: grass, gravel, a meadow. Their places stay on the graphics card until they change.
public sealed class MeshInstances : MeshRenderer
{
    Matrix4x4[] places = [];
    Bounds bounds = Bounds.Empty;

    internal InstanceBuffer Buffer { get; } = new();

    /// In the world, whatever the object's own place.
    public Matrix4x4[] Places
    {
        get => places;
        set
        {
            places = value;
            bounds = Bounds.Empty;
            foreach (var place in places) bounds = bounds.Include(Mesh?.Bounds.Transform(place) ?? Bounds.Empty);
            Buffer.Forget();
        }
    }

    public override Bounds Bounds => bounds;

    public override void OnDestroy() => Buffer.Dispose();
}
