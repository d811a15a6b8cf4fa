using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage;

/// Draws all cameras: the sun's shadows first, then what is solid, then what is transparent.
/// Everything with the same mesh and material goes to the graphics card in one call.
static class SpaceRenderer
{
    readonly record struct Item(MeshRenderer Renderer, Mesh Mesh, int Part, Material Material, float Distance);

    static readonly List<Item> solid = [], transparent = [];
    static readonly List<Matrix4x4> places = [];
    static readonly InstanceBuffer buffer = new();
    static readonly ShadowMap shadows = new();
    static readonly Comparison<Item> byMesh = static (a, b) =>
        Order(a.Material, b.Material) is not 0 and var order ? order : Order(a.Mesh, b.Mesh) is not 0 and var next ? next : a.Part - b.Part;
    static readonly Comparison<Item> fromAfar = static (a, b) => b.Distance.CompareTo(a.Distance);

    static RenderTexture? scaled;

    static int Order(object a, object b) =>
        System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(a).CompareTo(System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(b));

    public static void DrawAll()
    {
        CardMemory.FreeAbandoned();
        Uploads.Step();
        if (Camera.Active.Count == 0) return;
        Camera.Active.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var camera in Camera.Active) Draw(camera);
    }

    public static void Draw(Camera camera)
    {
        Rlgl.DrawRenderBatchActive();
        var sun = Sun.Active.Count > 0 ? Sun.Active[0] : null;
        var sunView = sun is null ? default : DrawShadows(sun, camera);
        var (width, height) = camera.Size;
        var target = camera.Target ?? Scaled(camera, width, height);
        if (target is not null) Rlgl.EnableFramebuffer(target.Framebuffer);
        Rlgl.Viewport(0, 0, target?.Width ?? width, target?.Height ?? height);
        Clear(camera);
        Gather(camera.ViewProjection, camera.LayerMask, camera.Object.Position, forShadows: false);
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableColorBlend();
        solid.Sort(byMesh);
        Draw(solid, camera, sun, sunView);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        transparent.Sort(fromAfar);
        Draw(transparent, camera, sun, sunView);
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        if (target is null) return;
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Machine.ScreenWidth, Machine.ScreenHeight);
        if (target == scaled) Stretch(target, width, height);
    }

    /// The smaller picture that the window's resolution scaling asks for, if it does.
    static RenderTexture? Scaled(Camera camera, int width, int height)
    {
        if (!camera.AllowsScaling || Quality.RenderScale >= 1) return null;
        (width, height) = ((int)(width * Quality.RenderScale), (int)(height * Quality.RenderScale));
        if (scaled?.Width == width && scaled.Height == height) return scaled;
        scaled?.Dispose();
        return scaled = new(width, height);
    }

    static void Stretch(RenderTexture from, int width, int height)
    {
        var texture = new Texture2D { Id = from.Id, Width = from.Width, Height = from.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        float scale = Raylib.GetWindowScaleDPI().X;
        Raylib.DrawTexturePro(texture, new(0, 0, from.Width, -from.Height), new(0, 0, width / scale, height / scale), Vector2.Zero, 0, Raylib_cs.Color.White);
        Rlgl.DrawRenderBatchActive();
    }

    static void Clear(Camera camera)
    {
        if (camera.Clear == CameraClear.Nothing) return;
        if (camera.Clear == CameraClear.Depth) Rlgl.ColorMask(false, false, false, false);
        SkiaSharp.SKColor color = camera.ClearColor;
        Rlgl.ClearColor(color.Red, color.Green, color.Blue, color.Alpha);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
        if (camera.Clear == CameraClear.Sky) DrawSky(camera);
    }

    static void DrawSky(Camera camera)
    {
        var sky = Surroundings.Sky;
        sky.Shader.Use();
        sky.Apply(sky.Shader);
        Matrix4x4.Invert(camera.ViewProjection, out var back);
        sky.Shader.Set("fromView", back);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(shadows.EmptyArray);
        Rlgl.DrawVertexArray(0, 3);
    }

    static Matrix4x4 DrawShadows(Sun sun, Camera camera)
    {
        int size = Quality.ShadowResolution(sun);
        if (!sun.CastsShadows || size == 0) return default;
        if (sun.KeepsShadows && shadows.IsDrawn) return shadows.View;
        var view = sun.ViewAround(camera.Object.Position + camera.Object.Forward * sun.ShadowDistance);
        Gather(view, camera.LayerMask, camera.Object.Position, forShadows: true);
        solid.AddRange(transparent);
        solid.Sort(byMesh);
        shadows.Begin(size, view);
        Shader.Shadow.Use();
        Shader.Shadow.Set("view", view);
        DrawGroups(solid, static _ => { });
        shadows.End();
        return view;
    }

    static void Gather(in Matrix4x4 view, int layers, Vector3 eye, bool forShadows)
    {
        solid.Clear();
        transparent.Clear();
        var frustum = new Frustum(view);
        foreach (var renderer in MeshRenderer.Active)
        {
            if ((layers >> renderer.Object.Layer & 1) == 0 || renderer.Mesh is not { VertexCount: > 0 } mesh) continue;
            if (renderer.Shadows == (forShadows ? ShadowCasting.Off : ShadowCasting.Only)) continue;
            var bounds = renderer.Bounds;
            if (!frustum.Touches(bounds)) continue;
            float distance = Vector3.DistanceSquared(bounds.Center, eye);
            for (int part = 0; part < mesh.Ends.Count; part++)
            {
                var material = renderer.MaterialOf(part);
                (material.IsTransparent ? transparent : solid).Add(new(renderer, mesh, part, material, distance));
            }
        }
    }

    static void Draw(List<Item> items, Camera camera, Sun? sun, Matrix4x4 sunView)
    {
        Shader? current = null;
        DrawGroups(items, material =>
        {
            if (current != material.Shader)
            {
                current = material.Shader;
                current.Use();
                Illuminate(current, camera, sun, sunView);
            }
            material.Apply(current);
        });
    }

    static void Illuminate(Shader shader, Camera camera, Sun? sun, Matrix4x4 sunView)
    {
        shader.Set("view", camera.ViewProjection);
        shader.Set("eye", camera.Object.Position);
        shader.Set("skyColor", Surroundings.SkyLight * Surroundings.AmbientIntensity);
        shader.Set("groundColor", Surroundings.GroundLight * Surroundings.AmbientIntensity);
        shader.Set("haze", Surroundings.Haze);
        shader.Set("hazeReach", new Vector2(Surroundings.HazeStart, Surroundings.HazeDensity));
        if (sun is null) { shader.Set("sunColor", Vector3.Zero); return; }
        bool shaded = sunView != default;
        shader.Set("sun", sun.Direction);
        shader.Set("sunColor", new Vector3(sun.Color.R, sun.Color.G, sun.Color.B) * sun.Intensity);
        shader.Set("sunView", sunView);
        shader.Set("shadow", new Vector4(0.0012f, 0.0025f * sun.ShadowSoftness, sun.ShadowStrength, shaded ? Quality.ShadowSamples(sun) : 0));
        shader.Set("shadowMap", shaded ? shadows.Texture : Texture.White.Upload(), slot: 1);
    }

    /// Neighbours with the same mesh, part and material are drawn together.
    static void DrawGroups(List<Item> items, Action<Material> use)
    {
        CollectPlaces(items);
        Material? current = null;
        int place = 0;
        for (int i = 0; i < items.Count;)
        {
            var item = items[i];
            if (current != item.Material) use(current = item.Material);
            Rlgl.EnableVertexArray(item.Mesh.Upload());
            var (first, count) = item.Mesh.Part(item.Part);
            if (item.Renderer is MeshInstances many)
            {
                many.Scatter!.Upload().Bind(0);
                Rlgl.DrawVertexArrayInstanced(first, count, many.Scatter.Count);
                i++;
                continue;
            }
            int together = 1;
            while (i + together < items.Count && items[i + together] is var next && next.Renderer is not MeshInstances
                && next.Mesh == item.Mesh && next.Part == item.Part && next.Material == item.Material) together++;
            buffer.Bind(place);
            Rlgl.DrawVertexArrayInstanced(first, count, together);
            place += together;
            i += together;
        }
    }

    static void CollectPlaces(List<Item> items)
    {
        places.Clear();
        foreach (var item in items)
            if (item.Renderer is not MeshInstances) places.Add(item.Renderer.Object.ToWorld);
        buffer.Fill(CollectionsMarshal.AsSpan(places));
    }
}
