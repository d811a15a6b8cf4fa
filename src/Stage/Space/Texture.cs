using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// A picture on surfaces in space.
public sealed unsafe class Texture : IDisposable, IUploadable
{
    const int Repeat = 0x2901, Nearest = 0x2600, Linear = 0x2601, LinearMipmaps = 0x2703;
    const int WrapS = 0x2802, WrapT = 0x2803, Magnify = 0x2800, Minify = 0x2801;
    const int SpareSlot = 15;
    const int PieceSize = 256 << 10;
    const long MaxPixels = 64_000_000;

    /// What every card takes; a larger picture is scaled down.
    public const int MaxSize = 4096;

    readonly SKBitmap pixels;
    readonly Weight weight;
    GpuResource? memory;
    int sentRows;

    public Texture(string name, SKBitmap pixels)
    {
        Name = name;
        this.pixels = FitToMaxSize(name, pixels);
        weight = new(this.pixels.ByteCount);
    }

    public static readonly Texture White = new("white", OnePixel(SKColors.White));

    public string Name { get; }
    public int Width => pixels.Width;
    public int Height => pixels.Height;

    /// Decodes a PNG, JPEG or WebP. A damaged picture is reported and stands there in grey.
    public static Texture Read(string name, ReadOnlySpan<byte> encoded)
    {
        using var data = SKData.CreateCopy(encoded);
        using var codec = SKCodec.Create(data);
        var decoded = codec is null || (long)codec.Info.Width * codec.Info.Height > MaxPixels ? null
            : SKBitmap.Decode(codec, new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (decoded is null) Output.Error($"The texture {name} is damaged, too large, or no PNG, JPEG or WebP.");
        return new(name, decoded ?? OnePixel(SKColors.Gray));
    }

    public byte[] ToPng()
    {
        using var png = pixels.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    static SKBitmap OnePixel(SKColor color)
    {
        var bitmap = new SKBitmap(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        bitmap.SetPixel(0, 0, color);
        return bitmap;
    }

    static SKBitmap FitToMaxSize(string name, SKBitmap from)
    {
        float scale = Math.Min(1, (float)MaxSize / Math.Max(from.Width, from.Height));
        if (scale == 1 && from.ColorType == SKColorType.Rgba8888) return from;
        if (scale < 1) Output.Warn($"The texture {name} is larger than graphics cards take ({from.Width} x {from.Height}) and is scaled down.");
        var info = new SKImageInfo(Math.Max(1, (int)(from.Width * scale)), Math.Max(1, (int)(from.Height * scale)), SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using (from) return from.Resize(info, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    internal uint Upload()
    {
        while (!SendPiece()) { }
        return memory!.Id;
    }

    bool IUploadable.SendPiece() => SendPiece();

    bool SendPiece()
    {
        if (sentRows == Height) return true;
        // A slot of its own, since the others may hold textures for the next draw call.
        Rlgl.ActiveTextureSlot(SpareSlot);
        memory ??= new(Rlgl.LoadTexture(null, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1), pixels.ByteCount * 4L / 3, Rlgl.UnloadTexture);
        int rows = Math.Min(Math.Max(1, PieceSize / pixels.RowBytes), Height - sentRows);
        Rlgl.UpdateTexture(memory.Id, 0, sentRows, Width, rows, PixelFormat.UncompressedR8G8B8A8, (byte*)pixels.GetPixels() + sentRows * pixels.RowBytes);
        sentRows += rows;
        if (sentRows == Height) Finish(memory.Id);
        Rlgl.ActiveTextureSlot(0);
        return sentRows == Height;
    }

    void Finish(uint id)
    {
        int levels;
        Rlgl.GenTextureMipmaps(id, Width, Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Rlgl.TextureParameters(id, WrapS, Repeat);
        Rlgl.TextureParameters(id, WrapT, Repeat);
        // Most things have no texture but the white pixel, which needs no smoothing.
        bool isPixel = Width == 1 && Height == 1;
        Rlgl.TextureParameters(id, Magnify, isPixel ? Nearest : Linear);
        Rlgl.TextureParameters(id, Minify, isPixel ? Nearest : levels > 1 ? LinearMipmaps : Linear);
    }

    public void Dispose()
    {
        memory?.Dispose();
        (memory, sentRows) = (null, 0);
    }
}
