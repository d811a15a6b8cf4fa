using SkiaSharp;

namespace Stage;

/// A decoded bitmap for images. Dispose frees its memory at once; otherwise the garbage collector does so later.
public sealed class Picture(SKImage image) : IDisposable
{
    /// Maximum number of pixels, to protect the memory. It is slightly above 64 million, because photos of cameras with 64 megapixels exceed that.
    const long MaxPixels = 65_000_000;

    static readonly Lazy<Picture> broken = new(DrawBroken);

    readonly bool isTextureBacked = image.IsTextureBacked;
    readonly Weight weight = new(image.IsTextureBacked ? 0 : image.Info.BytesSize64);

    /// Placeholder for pictures that can't be read.
    public static Picture Broken => broken.Value;

    public int Width { get; } = image.Width;
    public int Height { get; } = image.Height;
    public bool IsDisposed { get; private set; }

    /// The texture that a live picture shows. This reference keeps it alive as long as the picture.
    internal RenderTexture? Source { get; init; }

    /// Whether its pixels change by themselves, as those do that a camera draws.
    public bool IsLive => Source is not null;

    internal SKImage Image => Source is { } live && !isTextureBacked ? live.Copy : image;

    /// Live pictures are drawn without mipmaps, which wouldn't be updated when the camera draws again.
    internal SKSamplingOptions Sampling => IsLive ? new(SKFilterMode.Linear) : SmoothSampling;

    /// Reads a PNG, JPEG or WebP on a worker thread. A damaged one is reported and gives the broken picture.
    public static Task<Picture> Load(byte[] bytes, string name = "A picture") => Task.Run(() => Read(bytes, name));

    /// <inheritdoc cref="Load(byte[], string)"/>
    public static Task<Picture> Load(string path) => Task.Run(() =>
    {
        try { return Read(File.ReadAllBytes(path), path); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Output.Warn($"{path} can't be read: {exception.Message}");
            return Broken;
        }
    });

    /// <inheritdoc cref="Load(byte[], string)"/>
    public static Picture Read(byte[] bytes, string name = "A picture")
    {
        if (TryRead(bytes) is { } picture) return picture;
        Output.Warn($"{name} is damaged, too large, or no PNG, JPEG or WebP ({bytes.Length} bytes).");
        return Broken;
    }

    /// Returns null if the bytes are no picture, or if it has too many pixels, which is checked before decoding it.
    public static Picture? TryRead(byte[] bytes, long mostPixels = MaxPixels)
    {
        using var data = SKData.CreateCopy(bytes);
        using var encoded = SKImage.FromEncodedData(data);
        if (encoded is null || (long)encoded.Width * encoded.Height > mostPixels) return null;
        // Decodes now, on this thread, and not when it is first drawn.
        return encoded.ToRasterImage(ensurePixelData: true) is { } decoded ? new(decoded) : null;
    }

    /// Returns a scaled copy. The ground colour shows through transparent parts.
    public Picture Resize(int width, int height, Color ground = default) => Draw(width, height, new SKRect(0, 0, Width, Height), ground);

    /// Returns a part of the picture that starts at x and y from the upper left corner.
    public Picture Crop(int x, int y, int width, int height) => Draw(width, height, SKRect.Create(x, y, width, height));

    Picture Draw(int width, int height, SKRect part, Color ground = default)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(ground);
        surface.Canvas.DrawImage(image, part, new SKRect(0, 0, width, height), SmoothSampling);
        return new(surface.Snapshot());
    }

    /// Whether the picture is completely transparent.
    public bool IsTransparent
    {
        get
        {
            using var pixels = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Alpha8, SKAlphaType.Premul));
            return image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0) && !pixels.GetPixelSpan().ContainsAnyExcept((byte)0);
        }
    }

    public byte[] ToPng() => Encode(SKEncodedImageFormat.Png, 100);
    public byte[] ToJpeg(int quality = 90) => Encode(SKEncodedImageFormat.Jpeg, quality);

    byte[] Encode(SKEncodedImageFormat format, int quality)
    {
        using var data = image.Encode(format, quality);
        return data.ToArray();
    }

    static readonly SKSamplingOptions SmoothSampling = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    static Picture DrawBroken()
    {
        const int size = 96;
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(new SKColor(0xE9, 0xE6, 0xD8));
        surface.Canvas.Translate(size / 4, size / 4);
        surface.Canvas.Scale(size / 2 / Icon.Grid);
        using var paint = new SKPaint { Color = Color.Parse("#A9B2A4"), IsAntialias = true };
        surface.Canvas.DrawPath(Icon.PathOf("ImageBrokenVariant"), paint);
        return new(surface.Snapshot());
    }

    public void Dispose()
    {
        if (IsDisposed || (broken.IsValueCreated && this == broken.Value)) return;
        IsDisposed = true;
        image.Dispose();
        weight.Dispose();
    }
}
