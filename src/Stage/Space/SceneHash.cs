using System.Numerics;
using System.Runtime.CompilerServices;

namespace Stage;

/// Detects changes in what the window's cameras see, by a hash. Wind and idle animations don't count.
static class SceneHash
{
    static (long Frame, int Number) last = (-1, 0);

    /// Hash of the visible scene, computed once a frame. It changes when something comes, goes, moves or looks different.
    public static int Number
    {
        get
        {
            if (last.Frame != Loop.Frame) last = (Loop.Frame, ComputeHash());
            return last.Number;
        }
    }

    static int ComputeHash()
    {
        var hash = new HashCode();
        hash.Add(Material.Changes);
        hash.Add((Quality.Level, Quality.RenderScale, DebugLines.Count));
        int layers = 0;
        foreach (var camera in Camera.Active)
        {
            if (camera.Target is not null) continue;
            layers |= camera.LayerMask;
            hash.Add((camera.ViewProjection, camera.Size, camera.Order, camera.LayerMask, camera.Clear, camera.ClearColor));
        }
        if (layers == 0) return hash.ToHashCode();
        foreach (var around in Surroundings.Active)
            hash.Add((RuntimeHelpers.GetHashCode(around.Hour), around.Sky.Number, around.AmbientIntensity, around.ReflectionIntensity, around.Wind > 0));
        foreach (var sun in Sun.Active)
        {
            hash.Add((sun.Direction, sun.Color, sun.Intensity, sun.CastsShadows, sun.ShadowStrength));
            hash.Add((sun.ShadowResolution, sun.ShadowSamples, sun.ShadowDistance, sun.ShadowSoftness));
        }
        foreach (var lamp in Lamp.Active) hash.Add((lamp.Object.Position, lamp.Color, lamp.Intensity, lamp.Reach));
        foreach (var renderer in MeshRenderer.Active)
        {
            if (renderer.Mesh is not { } mesh || (layers >> renderer.Object.Layer & 1) == 0) continue;
            hash.Add((mesh.Number, renderer.Shadows, GetHashedTransform(renderer)));
            for (int part = 0; part < mesh.PartEnds.Count; part++) hash.Add(renderer.MaterialOf(part).Number);
        }
        return hash.ToHashCode();
    }

    /// The transformation that counts for the hash. With an idle animation, it is that of the animated object's parent, which the animation doesn't change.
    public static (Matrix4x4, Vector3) GetHashedTransform(MeshRenderer renderer) =>
        renderer.IdleRoot is { } alive ? (alive.Parent?.ToWorld ?? Matrix4x4.Identity, alive.LocalScale) : (renderer.Object.ToWorld, default);
}
