using System.Numerics;

namespace Stage;

/// Many copies of one mesh in a single call: grass, gravel, a meadow.
public sealed class MeshInstances : MeshRenderer
{
    readonly InstanceBuffer moved = new();
    (Scatter?, Matrix4x4) movedFor;
    Bounds bounds;
    (Mesh?, Scatter?) measured;

    /// Transformations of the copies, relative to the object.
    [Kept] public Scatter? Scatter { get; set; }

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
        if (movedFor == (scatter, by)) return moved;
        movedFor = (scatter, by);
        var places = scatter.Places.ToArray();
        foreach (ref var place in places.AsSpan()) place *= by;
        moved.Fill(places);
        return moved;
    }
}
