using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// A picture that cameras draw into. The canvas can show it, and it can be read back.
public sealed unsafe class RenderTexture : IDisposable
{
    const int Linear = 0x2601, Magnify = 0x2800, Minify = 0x2801;

    uint buffer, color, depth;

    public RenderTexture(int width, int height)
    {
        (Width, Height) = (width, height);
        buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(buffer);
        color = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(color, Magnify, Linear);
        Rlgl.TextureParameters(color, Minify, Linear);
        depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(buffer, color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(buffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        if (!Rlgl.FramebufferComplete(buffer)) Output.Error($"This graphics card can't draw into a texture of {width} x {height}.");
        Rlgl.DisableFramebuffer();
    }

    public int Width { get; }
    public int Height { get; }

    internal uint Id => color;
    internal uint Framebuffer => buffer;

    /// A copy of what is on it now, upright.
    public SKImage Read()
    {
        void* pixels = Rlgl.ReadTexturePixels(color, Width, Height, PixelFormat.UncompressedR8G8B8A8);
        try
        {
            var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
            using var upsideDown = SKImage.FromPixelCopy(info, (nint)pixels);
            using var surface = SKSurface.Create(info.WithAlphaType(SKAlphaType.Premul));
            surface.Canvas.Scale(1, -1, 0, Height / 2f);
            surface.Canvas.DrawImage(upsideDown, 0, 0, SKSamplingOptions.Default);
            return surface.Snapshot();
        }
        finally { System.Runtime.InteropServices.NativeMemory.Free(pixels); }
    }

    public void Dispose()
    {
        if (buffer == 0) return;
        Rlgl.UnloadTexture(color);
        Rlgl.UnloadFramebuffer(buffer);
        (buffer, color, depth) = (0, 0, 0);
    }
}
