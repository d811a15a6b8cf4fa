using System.Numerics;
using SkiaSharp;

namespace Stage;

/// Draws the 2D objects below its own. They are laid out at the reference size and scaled to the window.
[KeptInCopies]
public sealed class Canvas : Component
{
    static readonly List<Canvas> all = [];

    Vector2 referenceSize = new(750, 1624);
    float matchHeight;
    (int Width, int Height)? ownSize;
    (int Width, int Height) drawnSize;
    SKImage? still;
    bool changed = true, isLive, isStatic;

    /// All canvases in z-order, which is the order of their creation: the last lies on top.
    public static IReadOnlyList<Canvas> All => all;

    /// Whether the window's canvases would look different if they were drawn again.
    public static bool NeedsRedraw { get; private set; }

    /// Number of changes to all canvases. Caches compare it to find out whether they are stale.
    internal static int Changes { get; private set; }

    public static Canvas Create(string name = "Canvas") => SceneObject.Flat(name).Add<Canvas>();

    /// The size that the contents are laid out for.
    public Vector2 ReferenceSize { get => referenceSize; set { referenceSize = value; Fit(); } }

    /// 0 keeps the reference width, 1 the reference height, whatever shape the window has; between them is a mixture.
    public float MatchHeight { get => matchHeight; set { matchHeight = value; Fit(); } }

    /// In pixels. A canvas with a size of its own doesn't show in the window: ToImage draws it.
    public (int Width, int Height)? OwnSize { get => ownSize; set { ownSize = value; Fit(); } }

    /// Pixels per canvas unit.
    public float Scale { get; private set; } = 1;

    public override void OnCreate()
    {
        all.Add(this);
        NeedsRedraw = true;
        Fit();
    }

    public override void OnUpdate() => Fit();

    public override void OnDestroy()
    {
        NeedsRedraw |= all.Remove(this);
        Forget();
    }

    void Fit()
    {
        var (width, height) = ownSize ?? (Machine.ScreenWidth, Machine.ScreenHeight);
        Fit(width, height);
    }

    void Fit(int width, int height)
    {
        if (Object?.Rectangle is not { } rectangle) return;
        var pixels = new Vector2(width, height);
        var ratio = pixels / referenceSize;
        Scale = MathF.Pow(ratio.X, 1 - matchHeight) * MathF.Pow(ratio.Y, matchHeight);
        if (Object.LocalScale != new Vector3(Scale)) Object.LocalScale = new(Scale);
        (rectangle.Pivot, rectangle.SizeDelta, rectangle.AnchoredPosition) = (new(0.5f), pixels / Scale, pixels / 2);
    }

    /// Marks the object's canvas as changed, so that the next frame redraws it.
    internal static void Touch(SceneObject item)
    {
        while (item.Parent is { Rectangle: not null } above) item = above;
        foreach (var canvas in all)
            if (canvas.Object == item) (canvas.changed, NeedsRedraw, Changes) = (true, true, Changes + 1);
    }

    static IEnumerable<Canvas> WindowCanvases => all.Where(static canvas => canvas.ownSize is null && canvas.IsActiveAndEnabled);

    internal static bool IsInWindow(SceneObject item) => WindowCanvases.Any(canvas => canvas.Object.Holds(item));

    /// Draws all canvases of the window in z-order. Whatever lies behind a cover (a blurred image across the whole window) is skipped while the cover has a
    /// cached backdrop.
    public static void DrawAll(SKCanvas onto) => DrawAll(onto, from: Image.Cover is { HasFreshBackdrop: true } cover ? cover : null, until: null);

    /// Draws only what lies behind a cover, for its cached backdrop.
    internal static void DrawBehindCover(SKCanvas onto, Image cover) => DrawAll(onto, from: null, until: cover);

    static void DrawAll(SKCanvas onto, Image? from, Image? until)
    {
        // Changes behind the cover show only when its cached backdrop expires, so the window needs another redraw then.
        NeedsRedraw = from is { IsBackdropOutdated: true };
        foreach (var canvas in WindowCanvases)
        {
            if (from is not null && !canvas.Object.Holds(from.Object)) continue;
            canvas.Draw(onto, Machine.ScreenWidth, Machine.ScreenHeight, from, until);
            NeedsRedraw |= canvas.isLive;
            if (until is not null && canvas.Object.Holds(until.Object)) return;
            from = null;
        }
    }

    /// Draws onto a surface of this size in pixels. A canvas that doesn't change is cached as a single image, except while recording, since the recording would
    /// have to hold the image.
    public void Draw(SKCanvas onto, int width, int height) => Draw(onto, width, height, null, null);

    void Draw(SKCanvas onto, int width, int height, Image? from, Image? until)
    {
        Fit(width, height);
        Arrangement.RunLayoutPass();
        if (drawnSize != (width, height)) changed = true;
        drawnSize = (width, height);
        if (changed || onto.Surface is null) Forget();
        else if (isStatic) still ??= Keep(width, height);
        changed = false;
        if (still is null) isStatic = DrawUncached(onto, width, height, from, until);
        else onto.DrawImage(still, 0, 0, SKSamplingOptions.Default);
    }

    /// Returns whether the canvas can be cached, because it looks the same until something on it changes.
    bool DrawUncached(SKCanvas onto, int width, int height, Image? from = null, Image? until = null)
    {
        int saved = onto.Save();
        var painter = new Painter(onto, width, height, from, until);
        painter.Draw(Object);
        onto.RestoreToCount(saved);
        // Live pictures behind a cover keep changing, although this frame doesn't draw them.
        isLive = painter.IsLive || isLive && from is not null;
        return painter.IsStatic;
    }

    SKImage Keep(int width, int height)
    {
        using var recorded = Record(width, height);
        return SKImage.FromPicture(recorded, new(width, height));
    }

    SKPicture Record(int width, int height)
    {
        using var recorder = new SKPictureRecorder();
        DrawUncached(recorder.BeginRecording(new SKRect(0, 0, width, height)), width, height);
        return recorder.EndRecording();
    }

    void Forget()
    {
        still?.Dispose();
        still = null;
    }

    /// Renders the canvas at this size in pixels, without a window.
    public SKImage ToImage(int width, int height, Color? background = null)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(background ?? Color.Clear);
        Fit(width, height);
        Arrangement.RunLayoutPass();
        DrawUncached(surface.Canvas, width, height);
        Fit();
        return surface.Snapshot();
    }

    /// Renders the present state of the canvas on a worker thread.
    public async Task<SKImage> ToImageInBackground(int width, int height)
    {
        Fit(width, height);
        Arrangement.RunLayoutPass();
        using var recorded = Record(width, height);
        Fit();
        return await Task.Run(() =>
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            surface.Canvas.DrawPicture(recorded);
            return surface.Snapshot();
        });
    }

    public void SavePng(string path, int width, int height, Color? background = null)
    {
        using var image = ToImage(width, height, background);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        AtomicFile.Write(path, png.AsSpan());
    }
}
