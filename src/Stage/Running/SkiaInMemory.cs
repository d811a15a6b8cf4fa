using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// Software rendering of the canvas: Skia draws into a bitmap on all CPU cores, and the window shows it.
sealed class SkiaInMemory : SkiaInWindow
{
    /// Limit of Skia's cache in bytes, for scaled-down copies of pictures.
    const long Copies = 24 << 20;

    /// Number of strips that are drawn in parallel. There are more than CPU cores, since some strips take longer than others.
    const int Strips = 16;

    /// A bitmap for each strip, used while a backdrop blur is on the canvas.
    readonly SKBitmap[] stripBitmaps = [.. Enumerable.Range(0, Strips).Select(static _ => new SKBitmap())];

    /// The finished picture, and what the cameras have drawn behind the canvas.
    SKBitmap picture = new(), cameraBitmap = new();
    int cachedSceneHash;
    bool isLowResolution;
    uint texture;

    public SkiaInMemory()
    {
        SKGraphics.SetResourceCacheTotalByteLimit(Copies);
        Gl.RestoreForRaylib();
    }

    /// Cached 3D scene: a garden takes the CPU many times as long as the canvas, so an unchanged one isn't drawn again.
    public override bool HasCachedScene => cachedSceneHash == SceneHash.Number && !isLowResolution;

    public override void Draw(int toWidth, int toHeight, Action<SKCanvas> draw)
    {
        Fit(toWidth, toHeight);
        SKColor? ground = Camera.IsInWindow ? null : Window.Background;
        if (ground is null && !HasCachedScene)
        {
            Rlgl.DrawRenderBatchActive();
            Gl.Read(0, cameraBitmap);
        }
        (cachedSceneHash, isLowResolution) = (SceneHash.Number, SpaceRenderer.IsLowResolution);
        // A cover is an image that blurs the whole window. The canvas behind it costs more than the one in front, so its picture is cached for a moment.
        if (Image.Cover is { HasFreshBackdrop: false } cover)
        {
            Draw(onto => Canvas.DrawBehindCover(onto, cover), ground);
            cover.Remember(SKImage.FromBitmap(picture));
        }
        Draw(draw, ground);
        Show();
    }

    void Draw(Action<SKCanvas> draw, SKColor? ground)
    {
        using var recorded = Record(draw, out int reach);
        Parallel.For(0, Strips, strip =>
        {
            Draw(recorded, ground, strip, reach);
            if (MainThread.IsCurrent) WindowInput.Look();
        });
    }

    public override bool ShowAgain()
    {
        if (texture == 0) return false;
        Show();
        return true;
    }

    /// Records the canvas. The reach is the distance in pixels that its backdrop blurs read around themselves.
    SKPicture Record(Action<SKCanvas> draw, out int reach)
    {
        BlurSnapshot.MaxBlurReach = 0;
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new SKRect(0, 0, picture.Width, picture.Height), useRTree: true));
        reach = (int)MathF.Ceiling(BlurSnapshot.MaxBlurReach);
        return recorder.EndRecording();
    }

    void Draw(SKPicture recorded, SKColor? ground, int strip, int reach)
    {
        int top = picture.Height * strip / Strips, bottom = picture.Height * (strip + 1) / Strips;
        if (top == bottom) return;
        if (reach == 0)
        {
            if (ground is null) Copy(cameraBitmap, top, picture, top, bottom - top);
            Draw(recorded, ground, picture, top, top, bottom);
            return;
        }
        // Race condition: a backdrop blur reads pixels beyond its strip, which other threads are just drawing. Each strip is therefore drawn with a margin,
        // into a bitmap of its own.
        int from = Math.Max(0, top - reach), to = Math.Min(picture.Height, bottom + reach);
        if (stripBitmaps[strip].Width != picture.Width || stripBitmaps[strip].Height < to - from) Renew(ref stripBitmaps[strip], picture.Width, to - from);
        if (ground is null) Copy(cameraBitmap, from, stripBitmaps[strip], 0, to - from);
        Draw(recorded, ground, stripBitmaps[strip], 0, from, to);
        Copy(stripBitmaps[strip], top - from, picture, top, bottom - top);
    }

    /// Draws the lines between `from` and `to` of the recording into the bitmap, starting at the given row.
    static void Draw(SKPicture recorded, SKColor? ground, SKBitmap into, int row, int from, int to)
    {
        using var surface = SKSurface.Create(into.Info.WithSize(into.Width, to - from), into.GetAddress(0, row), into.RowBytes);
        if (ground is { } color) surface.Canvas.Clear(color);
        surface.Canvas.Translate(0, -from);
        surface.Canvas.DrawPicture(recorded);
    }

    static void Copy(SKBitmap source, int from, SKBitmap into, int to, int rows) =>
        source.GetPixelSpan().Slice(from * source.RowBytes, rows * source.RowBytes).CopyTo(into.GetPixelSpan()[(to * into.RowBytes)..]);

    void Show()
    {
        Gl.Change(texture, picture);
        Rlgl.DisableColorBlend();
        Window.DrawTexture(texture, picture.Width, picture.Height);
        Rlgl.EnableColorBlend();
    }

    public override SKBitmap Read() => picture.Copy(SKColorType.Rgba8888);

    protected override SKImage See(RenderTexture texture) => texture.Copy;

    void Fit(int toWidth, int toHeight)
    {
        if (picture.Width == toWidth && picture.Height == toHeight) return;
        Renew(ref picture, toWidth, toHeight);
        Renew(ref cameraBitmap, toWidth, toHeight);
        if (texture != 0) Rlgl.UnloadTexture(texture);
        texture = Gl.MakeTexture(picture);
    }

    static void Renew(ref SKBitmap bitmap, int width, int height)
    {
        bitmap.Dispose();
        bitmap = new(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
    }

    public override void Dispose()
    {
        foreach (var bitmap in (SKBitmap[])[picture, cameraBitmap, .. stripBitmaps]) bitmap.Dispose();
        if (texture != 0) Rlgl.UnloadTexture(texture);
        base.Dispose();
    }
}
