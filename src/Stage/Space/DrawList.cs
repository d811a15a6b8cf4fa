using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

/// The renderers that a camera or the sun sees, sorted for drawing. Successive ones with the same mesh and material are drawn in one call.
sealed class DrawList
{
    /// Items of the same key differ only in where they stand.
    readonly record struct Item(MeshRenderer Renderer, Mesh Mesh, int Part, Material Material, ulong Key, float Distance)
    {
        public bool CanBatchWith(in Item other) => Key == other.Key && other.Renderer is not MeshInstances;
    }

    static readonly Comparison<Item> byKey = static (a, b) => a.Key.CompareTo(b.Key);
    static readonly Comparison<Item> farthestFirst = static (a, b) => b.Distance.CompareTo(a.Distance);

    readonly List<Item> solid = [], transparent = [];
    readonly List<Matrix4x4> places = [];
    readonly InstanceBuffer solidPlaces = new(), transparentPlaces = new();

    public void Gather(in Matrix4x4 view, int layers, Vector3 eye, ShadowCasting leftOut)
    {
        solid.Clear();
        transparent.Clear();
        var frustum = new Frustum(view);
        foreach (var renderer in MeshRenderer.Active)
        {
            if ((layers >> renderer.Object.Layer & 1) == 0 || renderer.Shadows == leftOut || renderer.Mesh is not { VertexCount: > 0 } mesh) continue;
            var bounds = renderer.Bounds;
            if (!frustum.Touches(bounds)) continue;
            float distance = Vector3.DistanceSquared(bounds.Center, eye);
            for (int part = 0; part < mesh.PartEnds.Count; part++)
            {
                var material = renderer.MaterialOf(part);
                // A shadow catcher is invisible itself, and casts no shadow.
                if (leftOut == ShadowCasting.Off && material.IsTransparent && material.IsShadowCatcher) continue;
                ulong key = (ulong)material.Number << 32 | (uint)mesh.Number << 6 | (uint)part;
                (material.IsTransparent ? transparent : solid).Add(new(renderer, mesh, part, material, key, distance));
            }
        }
        solid.Sort(byKey);
        transparent.Sort(farthestFirst);
        Fill(solidPlaces, solid);
        Fill(transparentPlaces, transparent);
    }

    /// A hash of everything that casts a noticeable shadow. When it changes, the shadow map has to be drawn again.
    public static int Summary(int layers)
    {
        const float Small = 0.4f, Step = 0.1f;
        var hash = new HashCode();
        foreach (var renderer in MeshRenderer.Active)
        {
            if ((layers >> renderer.Object.Layer & 1) == 0 || renderer.Shadows == ShadowCasting.Off) continue;
            // Idle animations don't count: their shadows stay as they were last drawn. Otherwise the shadow map would be drawn again in every frame.
            if (renderer.IdleRoot is not null)
            {
                hash.Add((renderer.Mesh?.Number, SceneHash.GetHashedTransform(renderer)));
                continue;
            }
            var bounds = renderer.Bounds;
            if (bounds.Size.LengthSquared() >= Small * Small) hash.Add((InSteps(bounds.Min), InSteps(bounds.Max)));
        }
        return hash.ToHashCode();

        static Vector3 InSteps(Vector3 at) => new(MathF.Round(at.X / Step), MathF.Round(at.Y / Step), MathF.Round(at.Z / Step));
    }

    void Fill(InstanceBuffer buffer, List<Item> items)
    {
        places.Clear();
        foreach (var item in items)
            if (item.Renderer is not MeshInstances) places.Add(item.Renderer.Object.ToWorld);
        buffer.Fill(CollectionsMarshal.AsSpan(places));
    }

    public void DrawSolid(Lighting light) => Draw(solid, solidPlaces, light);
    public void DrawTransparent(Lighting light) => Draw(transparent, transparentPlaces, light);

    /// Depth pass, without lighting. For a camera, it draws only what surely hides everything behind it: a texture may have holes, and another shader may
    /// change the shape.
    public void DrawDepth(bool seen)
    {
        Draw(solid, solidPlaces, null, seen);
        if (!seen) Draw(transparent, transparentPlaces, null);
    }

    static void Draw(List<Item> items, InstanceBuffer places, Lighting? light, bool onlyOpaque = false)
    {
        Material? current = null;
        int place = 0;
        for (int i = 0, next; i < items.Count; i = next)
        {
            var item = items[i];
            if (current != item.Material)
            {
                current = item.Material;
                if (light is not null) light.Use(current);
                else Shader.Depth.Set("_Sway", current.Get("_Sway", 0f));
            }
            bool isLeftOut = onlyOpaque && (current.Shader != Shader.Lit || current.Texture is not null);
            Rlgl.EnableVertexArray(item.Mesh.Upload(item.Part));
            int count = item.Mesh.Count(item.Part);
            next = i + 1;
            if (item.Renderer is MeshInstances { Scatter: { } scatter } copies)
            {
                copies.Upload(scatter).Bind(0);
                if (!isLeftOut) Rlgl.DrawVertexArrayInstanced(0, count, scatter.Count);
                continue;
            }
            while (next < items.Count && items[next].CanBatchWith(item)) next++;
            places.Bind(place);
            if (!isLeftOut) Rlgl.DrawVertexArrayInstanced(0, count, next - i);
            place += next - i;
        }
    }
}
