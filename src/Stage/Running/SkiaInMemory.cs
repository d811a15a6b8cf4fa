using Raylib_cs;
using SkiaSharp;

namespace Stage;

/// Skia draws in memory, on all processors at once, and the window shows the picture.
sealed class SkiaInMemory : SkiaInWindow
{
    /// For smaller copies of what is shown smaller than it is.
    const long Copies = 64 << 20;

    /// More than there are processors: some have more on them than others.
    const int Strips = 16;

    readonly SKSurface[] strips = new SKSurface[Strips];
    SKBitmap picture = new();
    SKSurface? whole;
    uint texture;
    bool looksBehind;

    public SkiaInMemory()
    {
        SKGraphics.SetResourceCacheTotalByteLimit(Copies);
        Gl.RestoreForRaylib();
    }

    public override void Draw(int toWidth, int toHeight, Action<SKCanvas> draw)
    {
        Fit(toWidth, toHeight);
        var ground = Camera.IsInWindow ? (SKColor?)null : Window.Background;
        if (ground is null)
        {
            Rlgl.DrawRenderBatchActive();
            Gl.Read(0, picture);
        }
        // A glass has to see what lies behind it, beyond the edges of its strip as well.
        Glance.WasTaken = false;
        if (looksBehind || !TryStrips(ground, draw)) Draw(whole!.Canvas, ground, draw);
        looksBehind = Glance.WasTaken;
        Show();
    }

    bool TryStrips(SKColor? ground, Action<SKCanvas> draw)
    {
        using var recorded = Record(draw);
        if (!Glance.WasTaken) Parallel.For(0, Strips, strip => Draw(strips[strip].Canvas, ground, onto => onto.DrawPicture(recorded)));
        return !Glance.WasTaken;
    }

    SKPicture Record(Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new SKRect(0, 0, picture.Width, picture.Height), useRTree: true));
        return recorder.EndRecording();
    }

    static void Draw(SKCanvas onto, SKColor? ground, Action<SKCanvas> draw)
    {
        if (ground is { } color) onto.Clear(color);
        draw(onto);
    }

    void Show()
    {
        Gl.Change(texture, picture);
        var shown = new Texture2D { Id = texture, Width = picture.Width, Height = picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        Rlgl.DisableColorBlend();
        Raylib.DrawTexturePro(shown, new(0, 0, shown.Width, shown.Height), new(0, 0, Raylib.GetScreenWidth(), Raylib.GetScreenHeight()), default, 0, Raylib_cs.Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
    }

    public override SKBitmap Read() => picture.Copy(SKColorType.Rgba8888);

    protected override SKImage See(RenderTexture texture) => texture.BeginCopies();

    void Fit(int toWidth, int toHeight)
    {
        if (whole is not null && picture.Width == toWidth && picture.Height == toHeight) return;
        Release();
        picture = new(new SKImageInfo(toWidth, toHeight, SKColorType.Bgra8888, SKAlphaType.Premul));
        texture = Gl.MakeTexture(picture);
        whole = Open(0, toHeight);
        for (int strip = 0; strip < Strips; strip++)
        {
            int top = toHeight * strip / Strips;
            strips[strip] = Open(top, toHeight * (strip + 1) / Strips - top);
            strips[strip].Canvas.Translate(0, -top);
        }
    }

    SKSurface Open(int top, int height) =>
        SKSurface.Create(picture.Info.WithSize(picture.Width, Math.Max(1, height)), picture.GetAddress(0, Math.Min(top, picture.Height - 1)), picture.RowBytes)
            ?? throw new InvalidOperationException($"Skia can't draw a picture of {picture.Width} x {picture.Height}.");

    void Release()
    {
        whole?.Dispose();
        foreach (var strip in strips) strip?.Dispose();
        picture.Dispose();
        if (texture != 0) Rlgl.UnloadTexture(texture);
    }

    public override void Dispose()
    {
        Release();
        base.Dispose();
    }
}
