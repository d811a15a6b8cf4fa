using System.Numerics;

namespace Hollyrest;

/// Instanced rendering: draws one mesh at the positions of many objects in a single call. Their own renderers can be switched off.
public sealed class IndirectInstancer
{
    readonly List<SceneObject> transformList = [];
    MeshInstances? instances;

    public int TransformCount => transformList.Count;

    /// With a material for each part of the mesh.
    public void Initialize(Mesh instanceMesh, Material[] instanceMaterials)
    {
        ReleaseBuffers();
        instances = new SceneObject(nameof(IndirectInstancer)).Add<MeshInstances>();
        (instances.Mesh, instances.SharedMaterials) = (instanceMesh, instanceMaterials);
    }

    public void AddTransform(SceneObject copy) => transformList.Add(copy);

    /// Updates the instances to the objects' current positions. The vertical scale is used for all axes, and rotations are ignored.
    public void FinalizePositions()
    {
        instances?.Scatter?.Dispose();
        instances?.Scatter = new(nameof(IndirectInstancer), [.. transformList.Select(static copy =>
            Matrix4x4.CreateScale(copy.LocalScale.Y) * Matrix4x4.CreateTranslation(copy.Position))]);
    }

    public void ToggleManagedTransformRenderers(bool active)
    {
        foreach (var copy in transformList) copy.Get<MeshRenderer>()?.Enabled = active;
    }

    /// Nothing is drawn any more.
    public void ReleaseBuffers()
    {
        instances?.Scatter?.Dispose();
        instances?.Object.Destroy();
        instances = null;
    }
}
