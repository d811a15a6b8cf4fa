using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

/// What a camera or the sun has in front of it. Everything with the same mesh and material goes to the graphics card in one call.
sealed class DrawList
{
    /// Items of the same key differ only in where they stand.
    readonly record struct Item(MeshRenderer Renderer, Mesh Mesh, int Part, Material Material, ulong Key, float Distance)
    {
        public bool GoesWith(in Item other) => Key == other.Key && other.Renderer is not MeshInstances;
    }

    static readonly Comparison<Item> byKey = static (a, b) => a.Key.CompareTo(b.Key);
    static readonly Comparison<Item> fromAfar = static (a, b) => b.Distance.CompareTo(a.Distance);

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
            for (int part = 0; part < mesh.Ends.Count; part++)
            {
                var material = renderer.MaterialOf(part);
                // What is clear throws no shadow.
                if (leftOut == ShadowCasting.Off && material.IsTransparent && material.OnlyCatchesShadows) continue;
                ulong key = (ulong)material.Number << 32 | (uint)mesh.Number << 6 | (uint)part;
                (material.IsTransparent ? transparent : solid).Add(new(renderer, mesh, part, material, key, distance));
            }
        }
        solid.Sort(byKey);
        transparent.Sort(fromAfar);
        Fill(solidPlaces, solid);
        Fill(transparentPlaces, transparent);
    }

    /// A number that changes when something that throws a shadow worth mentioning comes, goes or moves.
    public static int Summary(int layers)
    {
        const float Small = 0.4f, Step = 0.1f;
        var hash = new HashCode();
        foreach (var renderer in MeshRenderer.Active)
        {
            if ((layers >> renderer.Object.Layer & 1) == 0 || renderer.Shadows == ShadowCasting.Off) continue;
            // What only lives keeps the shadow that it had when it came, or all of them would be drawn anew in each frame.
            if (renderer.Alive is not null)
            {
                hash.Add((renderer.Mesh?.Number, StillLife.PlaceOf(renderer)));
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

    /// Without any light. For the camera, only what hides everything behind it: a texture may have holes, and other shaders other shapes.
    public void DrawShapes(bool seen)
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
            while (next < items.Count && items[next].GoesWith(item)) next++;
            places.Bind(place);
            if (!isLeftOut) Rlgl.DrawVertexArrayInstanced(0, count, next - i);
            place += next - i;
        }
    }
}
