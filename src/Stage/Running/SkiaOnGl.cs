using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// Skia draws on the graphics card.
sealed class SkiaOnGl : SkiaInWindow
{
    const long BytesPerPixel = 4;

    /// Limits of Skia's GPU cache: bytes for pictures, and number of layers of the window's size.
    const long Pictures = 64 << 20, Layers = 8;

    /// Milliseconds until unused cache entries are purged, and seconds between two purges.
    const long Kept = 20_000;
    const double PurgeIntervalSeconds = 5;

    /// Images of the textures that the canvas can show, by texture id. Holding them keeps the garbage collector from freeing them on its own thread, which Skia
    /// doesn't allow.
    readonly Dictionary<uint, SKImage> shown = [];

    readonly GRContext context = GRContext.CreateGl(GRGlInterface.Create())
        ?? throw new InvalidOperationException("Skia found no usable OpenGL.");
    GRBackendRenderTarget? target;
    SKSurface? surface;
    int width, height;
    double lastPurge;

    /// Wraps the texture itself, without a copy.
    protected override SKImage See(RenderTexture texture)
    {
        using var backend = new GRBackendTexture(texture.Width, texture.Height, false, new GRGlTextureInfo(Gl.Texture2D, texture.Id, Gl.Rgba8));
        var image = SKImage.FromTexture(context, backend, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
        Gl.RestoreForRaylib();
        return shown[texture.Id] = image;
    }

    protected override void Forget(uint texture)
    {
        if (shown.Remove(texture, out var image)) image.Dispose();
    }

    public override void Draw(int toWidth, int toHeight, Action<SKCanvas> draw)
    {
        Rlgl.DrawRenderBatchActive();
        context.ResetContext();
        Fit(toWidth, toHeight);
        draw(surface!.Canvas);
        context.Flush(true);
        PurgeUnused();
        Gl.RestoreForRaylib();
    }

    /// Reads through Skia, because OpenGL would return only one of each pixel's samples.
    public override SKBitmap Read()
    {
        context.ResetContext();
        using var shown = surface!.Snapshot();
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var read = new SKBitmap(info);
        shown.ReadPixels(info, read.GetPixels(), read.RowBytes, 0, 0);
        Gl.RestoreForRaylib();
        return read;
    }

    /// Purges unused pictures, which the GPU cache would otherwise keep until it is full.
    void PurgeUnused()
    {
        if (Loop.RealTime < lastPurge + PurgeIntervalSeconds) return;
        lastPurge = Loop.RealTime;
        context.PurgeUnusedResources(Kept);
    }

    void Fit(int toWidth, int toHeight)
    {
        if (surface is not null && width == toWidth && height == toHeight) return;
        surface?.Dispose();
        target?.Dispose();
        (width, height) = (toWidth, toHeight);
        context.SetResourceCacheLimit(Pictures + Layers * width * height * BytesPerPixel);
        // Antialiasing: Skia has to know the window's samples, or it smooths edges in its own way as well. Both together leave light lines along them.
        target = new(width, height, Gl.Samples, 8, new GRGlFramebufferInfo(0, Gl.Rgba8));
        surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"Skia can't draw into the window at {width} x {height}.");
    }

    public override void Dispose()
    {
        foreach (var image in shown.Values) image.Dispose();
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        base.Dispose();
    }
}
