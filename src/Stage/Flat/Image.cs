using SkiaSharp;

namespace Stage;

/// How a picture of another shape fits into its image.
public enum Fit { Stretch, Contain, Cover }

/// A picture, or without one a plain area, in the image's colour.
[KeptInCopies]
public class Image : Graphic
{
    static readonly List<Image> cachingImages = [];

    Picture? picture;
    Fit fit;
    Rect part = new(0, 0, 1, 1);
    Corners radius;
    Filling filling;
    float amount = 1, saturation = 1, blur;
    Tint tint = new();
    SKImageFilter? blurFilter;
    BlurSnapshot? blurSnapshot;
    Backdrop? backdrop;

    public Picture? Picture { get => picture; set => Set(ref picture, value); }
    public Fit Fit { get => fit; set => Set(ref fit, value); }

    /// The part of the picture that shows, as fractions, measured from its lower left corner.
    public Rect Part { get => part; set => Set(ref part, value); }

    /// Saturation of the picture, from 0 (greyscale) to 1.
    public float Saturation { get => saturation; set => Set(ref saturation, value); }

    /// Width of the blur in canvas units. Without a picture, the image blurs what lies behind it, like glass in the image's colour.
    public float Blur
    {
        get => blur;
        set
        {
            if (blur == value) return;
            if (value > 0) DiscardBlurSnapshot();
            else Forget();
            Set(ref blur, Math.Max(0, value));
        }
    }

    /// Whether the blurred background is cached for a moment instead of being computed in every frame: a blur costs more than all the rest of a frame.
    public bool CachesBackdrop
    {
        get => cachingImages.Contains(this);
        set
        {
            cachingImages.Remove(this);
            if (value) cachingImages.Add(this);
            else Forget();
        }
    }

    /// The blurred image that covers the whole window, or null. Everything behind it can be seen only through its blur.
    internal static Image? Cover => cachingImages.FindLast(static glass => glass.IsCover);

    public Corners Radius { get => radius; set => Set(ref radius, value); }

    public Filling Filling { get => filling; set => Set(ref filling, value); }

    /// From 0, nothing, to 1, everything.
    public float FillAmount { get => amount; set => Set(ref amount, Math.Clamp(value, 0, 1)); }

    public override void OnDisable() => Forget();
    public override void OnDestroy() => cachingImages.Remove(this);

    /// Frees the cached backdrop, which is as large as the window: every popup has an image behind it that may hold one.
    void Forget()
    {
        DiscardBlurSnapshot();
        backdrop?.Dispose();
        backdrop = null;
    }

    void DiscardBlurSnapshot()
    {
        blurSnapshot?.Dispose();
        (blurSnapshot, blurFilter) = (null, null);
    }

    SKImageFilter BlurFilter => blurFilter ??= SKImageFilter.CreateBlur(blur / 2, blur / 2, SKShaderTileMode.Clamp);

    internal override bool CanFadeByColor => true;
    internal override bool IsStatic => picture is null ? blur == 0 : !picture.IsLive;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        if (filling == Filling.None || amount >= 1) { DrawWhole(canvas, area); return; }
        if (amount <= 0 || area.IsEmpty) return;
        int saved = canvas.Save();
        if (filling == Filling.Clockwise)
        {
            using var slice = Fillings.Slice(area, amount);
            canvas.ClipPath(slice, antialias: true);
            DrawWhole(canvas, area);
        }
        else if (picture is null && radius != default)
        {
            canvas.ClipRoundRect(SharedRoundRect.Of(area, radius), antialias: true);
            DrawWhole(canvas, filling.Grown(area, amount, atLeast: Math.Min(radius.Largest * 2, Math.Min(area.Width, area.Height))));
        }
        else
        {
            canvas.ClipRect(filling.Grown(area, amount), antialias: true);
            DrawWhole(canvas, area);
        }
        canvas.RestoreToCount(saved);
    }

    protected virtual void DrawWhole(SKCanvas canvas, SKRect area)
    {
        if (picture is null && blur > 0) DrawGlass(canvas, area);
        else if (picture is null) DrawPlain(canvas, area);
        else if (!picture.IsDisposed) DrawPicture(canvas, area, picture.Image);
    }

    protected virtual void DrawPlain(SKCanvas canvas, SKRect area) => Fill(canvas, area, Paints.Fill(Color));

    protected void Fill(SKCanvas canvas, SKRect area, SKPaint paint, float inset = 0)
    {
        area.Inflate(-inset, -inset);
        if (radius == default) canvas.DrawRect(area, paint);
        else canvas.DrawRoundRect(SharedRoundRect.Of(area, radius, -inset), paint);
    }

    void DrawGlass(SKCanvas canvas, SKRect area)
    {
        int saved = canvas.Save();
        canvas.ClipRoundRect(SharedRoundRect.Of(area, radius), antialias: true);
        if (CachesBackdrop && Paints.Opacity >= 1)
        {
            var seen = SKRectI.Intersect(SKRectI.Round(canvas.TotalMatrix.MapRect(area)), canvas.DeviceClipBounds);
            BlurSnapshot.Draw(ref blurSnapshot, canvas, new(seen, Color, blur), () => DrawBlurred(canvas, area));
        }
        else DrawBlurred(canvas, area);
        canvas.RestoreToCount(saved);
    }

    bool IsCover
    {
        get
        {
            if (picture is not null || blur == 0 || radius != default || !IsActiveAndEnabled || !Canvas.IsInWindow(Object)) return false;
            // A cover may fade alone. With children it would be drawn into a layer of its own, where a blur can't see what lies behind.
            if (Opacity <= 0 || Opacity < 1 && Object.Children.Count > 0) return false;
            for (var above = Object.Parent; above is not null; above = above.Parent)
                if (above.Get<CanvasGroup>() is { IsActiveAndEnabled: true, Alpha: < 1 } || above.Get<Mask>() is { IsActiveAndEnabled: true }) return false;
            var area = Rectangle.WorldArea;
            return area.XMin < 0.5f && area.YMin < 0.5f && area.XMax > Machine.ScreenWidth - 0.5f && area.YMax > Machine.ScreenHeight - 0.5f;
        }
    }

    float Opacity => Object.Get<CanvasGroup>() is { IsActiveAndEnabled: true } group ? group.Alpha : 1;

    BlurSnapshot.View WholeWindow => new(new(0, 0, Machine.ScreenWidth, Machine.ScreenHeight), Color, blur);

    /// Whether a cover can be drawn from its cache, so that nothing behind it has to be drawn.
    internal bool HasFreshBackdrop => backdrop?.IsFresh == true || Opacity >= 1 && blurSnapshot?.IsFresh(WholeWindow) == true;

    internal bool IsBackdropOutdated => (backdrop?.IsOutdated ?? blurSnapshot?.IsOutdated) == true;

    /// Caches a picture of the window that contains only what lies behind the cover.
    internal void Remember(SKImage window)
    {
        backdrop?.Dispose();
        backdrop = new(window);
    }

    /// Draws the cover from its cached backdrop, or normally if there is none.
    internal void DrawFromCache(SKCanvas canvas, SKRect area)
    {
        if (backdrop is null) Draw(canvas, area);
        else backdrop.Draw(canvas, canvas.TotalMatrix.MapRadius(blur / 2), Paints.Picture(Color, tint.For(Color, saturation)));
    }

    void DrawBlurred(SKCanvas canvas, SKRect area)
    {
        // Three times the blur's deviation.
        BlurSnapshot.MaxBlurReach = MathF.Max(BlurSnapshot.MaxBlurReach, canvas.TotalMatrix.MapRadius(blur * 1.5f));
        canvas.SaveLayer(new SKCanvasSaveLayerRec { Bounds = area, Backdrop = BlurFilter, Paint = Paints.Picture(Color, tint.For(Color, saturation)) });
        canvas.Restore();
    }

    void DrawPicture(SKCanvas canvas, SKRect area, SKImage image)
    {
        var paint = Paints.Picture(Color, tint.For(Color, saturation), blur > 0 ? BlurFilter : null);
        var shown = SKRect.Create(part.X * image.Width, (1 - part.YMax) * image.Height, part.Width * image.Width, part.Height * image.Height);
        if (shown.IsEmpty || area.IsEmpty) return;
        if (fit == Fit.Contain) area = area.AspectFit(shown.Size);
        if (fit == Fit.Cover) shown = shown.AspectFit(area.Size);
        if (radius == default && blur == 0) { canvas.DrawImage(image, shown, area, picture!.Sampling, paint); return; }
        int saved = canvas.Save();
        canvas.ClipRoundRect(SharedRoundRect.Of(area, radius), antialias: true);
        canvas.DrawImage(image, shown, area, picture!.Sampling, paint);
        canvas.RestoreToCount(saved);
    }
}
