using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// A picture that cameras draw into. The canvas can show it, and it can be read back.
public sealed unsafe class RenderTexture : IDisposable
{
    const int Linear = 0x2601, Magnify = 0x2800, Minify = 0x2801;
    const int ClampToEdge = 0x812F, WrapS = 0x2802, WrapT = 0x2803;
    const int BytesPerPixel = 4;

    readonly GpuResource color;
    GpuResource? buffer;
    Picture? picture;
    SKImage? copy;

    public RenderTexture(int width, int height)
    {
        (Width, Height) = (width, height);
        color = new(Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1), (long)width * height * BytesPerPixel, Unload);
        Rlgl.TextureParameters(Id, Magnify, Linear);
        Rlgl.TextureParameters(Id, Minify, Linear);
        Rlgl.TextureParameters(Id, WrapS, ClampToEdge);
        Rlgl.TextureParameters(Id, WrapT, ClampToEdge);
    }

    GpuResource MakeBuffer()
    {
        uint depth = Rlgl.LoadTextureDepth(Width, Height, true), made = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(made);
        Rlgl.FramebufferAttach(made, Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(made, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        if (!Rlgl.FramebufferComplete(made)) Output.Error($"This graphics card can't draw into a texture of {Width} x {Height}.");
        Rlgl.DisableFramebuffer();
        // UnloadFramebuffer also frees the depth buffer that is attached.
        return new(made, (long)Width * Height * BytesPerPixel, Rlgl.UnloadFramebuffer);
    }

    static void Unload(uint texture)
    {
        SkiaInWindow.Hide(texture);
        Rlgl.UnloadTexture(texture);
    }

    public int Width { get; }
    public int Height { get; }

    internal uint Id => color.Id;

    /// Lazy: made when a camera first draws, since half of the memory is for its depth buffer.
    internal uint Framebuffer => (buffer ??= MakeBuffer()).Id;

    /// For images of the canvas: it always shows what the camera drew last.
    public Picture Picture => picture ??= SkiaInWindow.Show(this) is { } live ? new(live) { Source = this } : Read();

    /// A copy of what the camera drew last, for software rendering, which can't read the texture itself.
    internal SKImage Copy => copy ??= TakeCopy();

    SKImage TakeCopy()
    {
        using var pixels = ReadPixels(SKAlphaType.Premul);
        // Immutable pixels are shared with the image instead of being copied.
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }

    SKBitmap ReadPixels(SKAlphaType alpha)
    {
        var pixels = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, alpha));
        if (buffer is not null) Gl.Read(Framebuffer, pixels);
        else pixels.Erase(SKColors.Transparent);
        return pixels;
    }

    /// Discards the cached copy, after a camera has drawn.
    internal void DiscardCopy()
    {
        copy?.Dispose();
        copy = null;
    }

    /// Copies the texture's current content into a new picture.
    public Picture Read()
    {
        using var pixels = ReadPixels(SKAlphaType.Unpremul);
        using var surface = SKSurface.Create(pixels.Info.WithAlphaType(SKAlphaType.Premul));
        surface.Canvas.DrawBitmap(pixels, 0, 0, SKSamplingOptions.Default);
        return new(surface.Snapshot());
    }

    public void Dispose()
    {
        DiscardCopy();
        picture?.Dispose();
        buffer?.Dispose();
        color.Dispose();
    }
}
