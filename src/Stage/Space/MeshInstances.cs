namespace Stage;

/// Many copies of one mesh in a single call: grass, gravel, a meadow.
public sealed class MeshInstances : MeshRenderer
{
    Bounds bounds;
    (Mesh?, Scatter?) measured;

    /// Where they stand in the world, whatever the object's own place.
    [Kept] public Scatter? Scatter { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (measured == (Mesh, Scatter)) return bounds;
            measured = (Mesh, Scatter);
            return bounds = Mesh is null || Scatter is null ? Bounds.Empty : Scatter.Around(Mesh.Bounds);
        }
    }
}
