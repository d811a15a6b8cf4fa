using Raylib_cs;

namespace Stage;

/// Draws all cameras: the sun's shadows first, then what is solid, then what is transparent.
static class SpaceRenderer
{
    static readonly DrawList list = new();
    static readonly Lighting lighting = new();
    static readonly ShadowMap shadows = new();

    /// Limit of pixels for software rendering while something moves: a lower resolution keeps the movement smooth.
    const float MaxPixelsInMotion = 450_000;

    static RenderTexture? scaledTarget;
    static int shown;
    static bool isMoving;

    /// Whether the window's last picture had a lower resolution because of a movement. It is drawn again in full as soon as the scene stands still.
    public static bool IsLowResolution { get; private set; }

    /// Draws all cameras, once a frame. While the window's picture is still up to date, only cameras with a texture of their own draw.
    public static void DrawAll(bool windowToo = true)
    {
        GpuResource.FreeAbandoned();
        Uploads.Step();
        if (Camera.Active.Count == 0) return;
        if (Gl.IsSoftware) WatchMotion(windowToo);
        Camera.Active.Sort(static (a, b) => a.Order.CompareTo(b.Order));
        foreach (var camera in Camera.Active)
            if (windowToo || camera.Target is not null) Draw(camera);
    }

    /// Lowers the resolution only from the second frame of a movement on, so that a single change is sharp at once.
    static void WatchMotion(bool windowToo)
    {
        bool hasMoved = windowToo && shown != SceneHash.Number;
        if (windowToo) (shown, IsLowResolution) = (SceneHash.Number, hasMoved && isMoving);
        isMoving = hasMoved;
    }

    public static void Draw(Camera camera)
    {
        Rlgl.DrawRenderBatchActive();
        var sun = Lighting.FindNearest(Sun.Active, camera);
        lighting.Set(camera, sun);
        lighting.Shadows = sun is not null && DrawShadows(sun, camera) ? shadows : null;
        var (width, height) = camera.Size;
        var target = camera.Target ?? GetScaledTarget(camera, width, height);
        Rlgl.EnableFramebuffer(target?.Framebuffer ?? 0);
        Rlgl.Viewport(0, 0, target?.Width ?? width, target?.Height ?? height);
        Clear(camera);
        DrawScene(camera);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Machine.ScreenWidth, Machine.ScreenHeight);
        if (target is not null && target == scaledTarget) Window.DrawTexture(target.Id, target.Width, target.Height, isUpsideDown: true);
        else target?.DiscardCopy();
    }

    static void DrawScene(Camera camera)
    {
        list.Gather(camera.ViewProjection, camera.LayerMask, camera.Object.Position, leftOut: ShadowCasting.Only);
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableColorBlend();
        // Depth pass: finds hidden surfaces first, because lighting them costs far more than their shape.
        Rlgl.ColorMask(false, false, false, false);
        lighting.BeginDepthPass(camera.ViewProjection);
        list.DrawDepth(seen: true);
        Rlgl.ColorMask(true, true, true, true);
        list.DrawSolid(lighting);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        list.DrawTransparent(lighting);
        Rlgl.EnableDepthMask();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        DebugLines.DrawAll(camera.ViewProjection);
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
    }

    /// The texture for a lower resolution than the window's, or null at full resolution.
    static RenderTexture? GetScaledTarget(Camera camera, int width, int height)
    {
        float scale = Quality.RenderScale;
        if (IsLowResolution) scale = MathF.Min(scale, MathF.Sqrt(MaxPixelsInMotion / width / height));
        if (scale >= 1) return null;
        (width, height) = (Math.Max(1, (int)(width * scale)), Math.Max(1, (int)(height * scale)));
        if (scaledTarget?.Width == width && scaledTarget.Height == height) return scaledTarget;
        scaledTarget?.Dispose();
        return scaledTarget = new(width, height);
    }

    static void Clear(Camera camera)
    {
        SkiaSharp.SKColor color = camera.ClearColor;
        Rlgl.ClearColor(color.Red, color.Green, color.Blue, color.Alpha);
        Rlgl.ClearScreenBuffers();
        if (camera.Clear == CameraClear.Sky) DrawSky(camera);
    }

    static void DrawSky(Camera camera)
    {
        lighting.DrawSky();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(shadows.EmptyVertexArray);
        Rlgl.DrawVertexArray(0, 3);
    }

    /// Draws the shadow map, unless the last one is still valid. Returns false without shadows.
    static bool DrawShadows(Sun sun, Camera camera)
    {
        int size = Quality.ShadowResolution(sun);
        if (!sun.CastsShadows || size == 0) return false;
        int scene = sun.KeepsShadows ? HashCode.Combine(DrawList.Summary(camera.LayerMask), sun.ShadowDistance) : 0;
        if (sun.KeepsShadows && shadows.Owner == sun && shadows.Size == size && shadows.Scene == scene) return true;
        var view = sun.ViewAround(camera.Object.Position + camera.Object.Forward * sun.ShadowDistance, size);
        list.Gather(view, camera.LayerMask, camera.Object.Position, leftOut: ShadowCasting.Off);
        shadows.Begin(sun, size, view, scene);
        lighting.BeginDepthPass(view);
        list.DrawDepth(seen: false);
        shadows.End();
        return true;
    }
}
