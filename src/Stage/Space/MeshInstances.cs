using System.Numerics;

namespace Stage;

/// Many copies of one mesh in a single call: grass, gravel, a meadow.
public sealed class MeshInstances : MeshRenderer
{
    readonly InstanceBuffer worldInstances = new();
    (Scatter?, Matrix4x4) worldInstancesKey;
    Bounds bounds;
    (Mesh?, Scatter?) measured;

    /// Transformations of the copies, relative to the object.
    [KeptInCopies] public Scatter? Scatter { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (measured != (Mesh, Scatter))
            {
                measured = (Mesh, Scatter);
                bounds = Mesh is null || Scatter is null ? Bounds.Empty : Scatter.Around(Mesh.Bounds);
            }
            return bounds.Transform(Object.ToWorld);
        }
    }

    /// The copies' transformations in the world. Most meadows belong to a garden at the world's origin, and share the buffer of the scatter.
    internal InstanceBuffer Upload(Scatter scatter)
    {
        var by = Object.ToWorld;
        if (by.IsIdentity) return scatter.Upload();
        if (worldInstancesKey == (scatter, by)) return worldInstances;
        worldInstancesKey = (scatter, by);
        var places = scatter.Places.ToArray();
        foreach (ref var place in places.AsSpan()) place *= by;
        worldInstances.Fill(places);
        return worldInstances;
    }
}
