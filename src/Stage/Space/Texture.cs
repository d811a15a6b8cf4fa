using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// A picture on surfaces in space.
public sealed unsafe class Texture(string name, SKBitmap pixels) : IDisposable
{
    const int Repeat = 0x2901, Linear = 0x2601, LinearMipmaps = 0x2703;
    const int WrapS = 0x2802, WrapT = 0x2803, Magnify = 0x2800, Minify = 0x2801;

    /// What every card takes; a larger picture is scaled down.
    public const int LargestSize = 4096;

    SKBitmap? pixels = pixels;
    uint id;

    public static readonly Texture White = new("white", OnePixel(SKColors.White));

    public string Name { get; } = name;
    public int Width { get; } = pixels.Width;
    public int Height { get; } = pixels.Height;

    /// Decodes a PNG, JPEG or WebP. A damaged picture is reported and stands there in grey.
    public static Texture Read(string name, ReadOnlySpan<byte> encoded)
    {
        using var data = SKData.CreateCopy(encoded);
        using var codec = SKCodec.Create(data);
        var decoded = codec is null ? null : SKBitmap.Decode(codec, new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (decoded is null) Output.Error($"The picture {name} is damaged or of an unknown kind.");
        return new(name, decoded ?? OnePixel(SKColors.Gray));
    }

    static SKBitmap OnePixel(SKColor color)
    {
        var bitmap = new SKBitmap(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        bitmap.SetPixel(0, 0, color);
        return bitmap;
    }

    internal uint Upload()
    {
        if (id != 0) return id;
        if (pixels is null) return White.Upload();
        using var fitted = Fitted(pixels);
        id = Rlgl.LoadTexture((void*)fitted.GetPixels(), fitted.Width, fitted.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        int levels;
        Rlgl.GenTextureMipmaps(id, fitted.Width, fitted.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Rlgl.TextureParameters(id, WrapS, Repeat);
        Rlgl.TextureParameters(id, WrapT, Repeat);
        Rlgl.TextureParameters(id, Magnify, Linear);
        Rlgl.TextureParameters(id, Minify, levels > 1 ? LinearMipmaps : Linear);
        pixels.Dispose();
        pixels = null;
        return id;
    }

    SKBitmap Fitted(SKBitmap from)
    {
        float scale = Math.Min(1, (float)LargestSize / Math.Max(from.Width, from.Height));
        if (scale < 1) Output.Warn($"The picture {Name} is larger than graphics cards take ({from.Width} x {from.Height}) and is scaled down.");
        var info = new SKImageInfo(Math.Max(1, (int)(from.Width * scale)), Math.Max(1, (int)(from.Height * scale)), SKColorType.Rgba8888, SKAlphaType.Unpremul);
        return from.Resize(info, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    public void Dispose()
    {
        pixels?.Dispose();
        pixels = null;
        if (id != 0) Rlgl.UnloadTexture(id);
        id = 0;
    }
}
