using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// Skia draws on the graphics card.
sealed class SkiaOnGl : SkiaInWindow
{
    const long BytesPerPixel = 4;

    /// What Skia may keep on the card: pictures, and layers of the window's size.
    const long Pictures = 64 << 20, Layers = 8;

    /// For how many milliseconds it keeps what it doesn't use, and how many seconds pass between two looks at that.
    const long Kept = 20_000;
    const double BetweenLooks = 5;

    /// Textures that the canvas can show. The collector must not end their images, since Skia hears one thread only.
    readonly Dictionary<uint, SKImage> shown = [];

    readonly GRContext context = GRContext.CreateGl(GRGlInterface.Create())
        ?? throw new InvalidOperationException("Skia found no usable OpenGL.");
    GRBackendRenderTarget? target;
    SKSurface? surface;
    int width, height;
    double tidied;

    /// The texture itself as an image.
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
        Tidy();
        Gl.RestoreForRaylib();
    }

    /// OpenGL would read only one of each pixel's samples.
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

    /// Pictures that were shown once would otherwise stay until there is no room for more.
    void Tidy()
    {
        if (Loop.RealTime < tidied + BetweenLooks) return;
        tidied = Loop.RealTime;
        context.PurgeUnusedResources(Kept);
    }

    void Fit(int toWidth, int toHeight)
    {
        if (surface is not null && width == toWidth && height == toHeight) return;
        surface?.Dispose();
        target?.Dispose();
        (width, height) = (toWidth, toHeight);
        context.SetResourceCacheLimit(Pictures + Layers * width * height * BytesPerPixel);
        // Skia smooths edges in another way where a pixel has samples. With both at once, light lines run along them.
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
