using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// Skia draws in memory, on all processors at once, and the window shows the picture.
sealed class SkiaInMemory : SkiaInWindow
{
    /// For smaller copies of what is shown smaller than it is.
    const long Copies = 24 << 20;

    /// More than there are processors: some have more on them than others.
    const int Strips = 16;

    /// Where strips with a glass are drawn.
    readonly SKBitmap[] aside = [.. Enumerable.Range(0, Strips).Select(static _ => new SKBitmap())];

    /// What is shown, and what the cameras have drawn behind it.
    SKBitmap picture = new(), behind = new();
    int stillLife;
    bool isSoft;
    uint texture;

    public SkiaInMemory()
    {
        SKGraphics.SetResourceCacheTotalByteLimit(Copies);
        Gl.RestoreForRaylib();
    }

    /// A garden takes a processor many times as long as the canvas: one that nobody touches is drawn once.
    public override bool KnowsSpace => stillLife == StillLife.Number && !isSoft;

    public override void Draw(int toWidth, int toHeight, Action<SKCanvas> draw)
    {
        Fit(toWidth, toHeight);
        SKColor? ground = Camera.IsInWindow ? null : Window.Background;
        if (ground is null && !KnowsSpace)
        {
            Rlgl.DrawRenderBatchActive();
            Gl.Read(0, behind);
        }
        (stillLife, isSoft) = (StillLife.Number, SpaceRenderer.IsSoft);
        // What lies behind a cover costs more than what lies before it, and is kept for a moment.
        if (Image.Cover is { Remembers: false } cover)
        {
            Draw(onto => Canvas.DrawUntil(onto, cover), ground);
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

    /// Tells as well how many pixels the glasses in it look around themselves.
    SKPicture Record(Action<SKCanvas> draw, out int reach)
    {
        Glance.Reach = 0;
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new SKRect(0, 0, picture.Width, picture.Height), useRTree: true));
        reach = (int)MathF.Ceiling(Glance.Reach);
        return recorder.EndRecording();
    }

    void Draw(SKPicture recorded, SKColor? ground, int strip, int reach)
    {
        int top = picture.Height * strip / Strips, bottom = picture.Height * (strip + 1) / Strips;
        if (top == bottom) return;
        if (reach == 0)
        {
            if (ground is null) Copy(behind, top, picture, top, bottom - top);
            Draw(recorded, ground, picture, top, top, bottom);
            return;
        }
        // What a glass sees beyond the strip is just being drawn by others.
        int from = Math.Max(0, top - reach), to = Math.Min(picture.Height, bottom + reach);
        if (aside[strip].Width != picture.Width || aside[strip].Height < to - from) Renew(ref aside[strip], picture.Width, to - from);
        if (ground is null) Copy(behind, from, aside[strip], 0, to - from);
        Draw(recorded, ground, aside[strip], 0, from, to);
        Copy(aside[strip], top - from, picture, top, bottom - top);
    }

    /// Draws these lines of the recording into the bitmap, from the given row on.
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
        var shown = new Texture2D { Id = texture, Width = picture.Width, Height = picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        Rlgl.DisableColorBlend();
        var window = new Raylib_cs.Rectangle(0, 0, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.DrawTexturePro(shown, new(0, 0, shown.Width, shown.Height), window, default, 0, Raylib_cs.Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
    }

    public override SKBitmap Read() => picture.Copy(SKColorType.Rgba8888);

    protected override SKImage See(RenderTexture texture) => texture.Copy;

    void Fit(int toWidth, int toHeight)
    {
        if (picture.Width == toWidth && picture.Height == toHeight) return;
        Renew(ref picture, toWidth, toHeight);
        Renew(ref behind, toWidth, toHeight);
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
        foreach (var bitmap in (SKBitmap[])[picture, behind, .. aside]) bitmap.Dispose();
        if (texture != 0) Rlgl.UnloadTexture(texture);
        base.Dispose();
    }
}
