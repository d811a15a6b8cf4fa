using System.Numerics;
using SkiaSharp;

namespace Stage;

/// Draws a tree of canvas objects and skips what is out of sight. With `from` it starts at that cover, which has a cached backdrop; with `until` it stops
/// before that cover.
sealed class Painter(SKCanvas onto, int width, int height, Image? from = null, Image? until = null)
{
    static readonly Action<Graphic, SKCanvas, SKRect> drawNow = static (graphic, onto, area) => graphic.Draw(onto, area);
    static readonly Action<Graphic, SKCanvas, SKRect> drawFromCache = static (cover, onto, area) => ((Image)cover).DrawFromCache(onto, area);

    readonly SKMatrix start = onto.TotalMatrix;
    readonly SKPaint layer = new();
    SKRect visibleArea = new(0, 0, width, height);
    bool isBegun = from is null, isOver;

    /// Whether everything drawn so far looks the same until something is changed, and may be cached.
    public bool IsStatic { get; private set; } = true;

    /// Whether something drawn so far changes by itself.
    public bool IsLive { get; private set; }

    public void Draw(SceneObject item) => Draw(item, isGrounded: false);

    /// Draws an object and everything below it. isGrounded tells that its shadow has been drawn already.
    void Draw(SceneObject item, bool isGrounded)
    {
        if (!item.ActiveSelf || item.IsDestroyed || isOver || !isBegun && !item.Holds(from!.Object)) return;
        float alpha = Read<CanvasGroup>(item)?.Alpha ?? 1;
        if (alpha <= 0) return;
        if (alpha >= 1) { DrawContents(item, isGrounded); return; }
        if (item.Children.Count == 0 && item.Get<Graphic>() is { CanFadeByColor: true }) { DrawFaded(item, alpha); return; }

        var bounds = SKRect.Intersect(Measure(item), visibleArea);
        if (bounds.IsEmpty) return;
        onto.SetMatrix(start);
        layer.Color = SKColors.White.WithAlpha((byte)(alpha * 255));
        int saved = onto.SaveLayer(bounds, layer);
        DrawContents(item);
        onto.RestoreToCount(saved);
    }

    /// Fades through the paints instead of a layer, which is faster and lets a blur see what lies behind.
    void DrawFaded(SceneObject item, float alpha)
    {
        float around = Paints.Opacity;
        Paints.Opacity *= alpha;
        DrawContents(item);
        Paints.Opacity = around;
    }

    void DrawContents(SceneObject item, bool isGrounded = false)
    {
        if (!isGrounded) DrawDropShadows(item);
        for (int i = 0; i < item.Components.Count; i++)
            if (item.Components[i] is Graphic { IsActiveAndEnabled: true } graphic) Draw(graphic, graphic == from ? drawFromCache : drawNow);
        if (item.Children.Count == 0) return;
        if (Read<Mask>(item) is { } mask) DrawMaskedChildren(mask);
        else DrawChildren(item);
    }

    void DrawDropShadows(SceneObject item)
    {
        for (int i = 0; i < item.Components.Count; i++)
            if (item.Components[i] is Graphic { IsActiveAndEnabled: true, HasDropShadow: true } graphic)
                Draw(graphic, static (graphic, onto, area) => graphic.DrawDropShadow(onto, area));
    }

    void DrawChildren(SceneObject item)
    {
        bool shareGround = Read<ISideBySide>(item) is not null;
        for (int i = 0; i < item.Children.Count && shareGround; i++)
            if (CanDrawShadowFirst(item.Children[i])) DrawDropShadows(item.Children[i]);
        for (int i = 0; i < item.Children.Count; i++) Draw(item.Children[i], shareGround && CanDrawShadowFirst(item.Children[i]));
    }

    /// Whether the child's shadow can be drawn before its siblings. A fading group must fade together with its shadow, and a child outside the arrangement may
    /// overlap others.
    static bool CanDrawShadowFirst(SceneObject child) =>
        child is { ActiveSelf: true, IsDestroyed: false }
        && Read<CanvasGroup>(child) is null or { Alpha: >= 1 }
        && Read<Sizing>(child) is null or { Ignored: false };

    void Draw(Graphic graphic, Action<Graphic, SKCanvas, SKRect> draw)
    {
        isBegun |= graphic == from;
        isOver |= graphic == until;
        if (!isBegun || isOver) return;
        var (matrix, area) = Place(graphic.Rectangle);
        if (!GetPixelBounds(graphic, matrix, area).IntersectsWith(visibleArea)) return;
        onto.SetMatrix(start.PreConcat(matrix));
        IsStatic &= graphic.IsStatic;
        IsLive |= graphic is Image { Picture.IsLive: true };
        int saved = onto.SaveCount;
        try { draw(graphic, onto, area); }
        catch (Exception exception)
        {
            onto.RestoreToCount(saved);
            Guard.Report(graphic, exception);
        }
    }

    void DrawMaskedChildren(Mask mask)
    {
        var (matrix, own) = Place(mask.Rectangle);
        var (area, outside) = (mask.AddClipMargin(own), visibleArea);
        visibleArea = SKRect.Intersect(visibleArea, Around(matrix, area));
        if (!visibleArea.IsEmpty)
        {
            onto.SetMatrix(start.PreConcat(matrix));
            int saved = mask.Begin(onto, area);
            DrawChildren(mask.Object);
            onto.SetMatrix(start.PreConcat(matrix));
            mask.End(onto, area);
            onto.RestoreToCount(saved);
        }
        visibleArea = outside;
    }

    /// The pixels that the object and everything below it may touch.
    SKRect Measure(SceneObject item)
    {
        var bounds = SKRect.Empty;
        if (!item.ActiveSelf || item.IsDestroyed) return bounds;
        for (int i = 0; i < item.Components.Count; i++)
            if (item.Components[i] is Graphic { IsActiveAndEnabled: true } graphic)
            {
                var (matrix, area) = Place(graphic.Rectangle);
                bounds = Join(bounds, GetPixelBounds(graphic, matrix, area));
            }
        for (int i = 0; i < item.Children.Count; i++) bounds = Join(bounds, Measure(item.Children[i]));
        return bounds;
    }

    /// The pixels that a graphic may touch.
    static SKRect GetPixelBounds(Graphic graphic, in SKMatrix matrix, SKRect area)
    {
        try { return Around(matrix, graphic.Extent(area)); }
        catch (Exception exception)
        {
            Guard.Report(graphic, exception);
            return SKRect.Empty;
        }
    }

    static SKRect Join(SKRect a, SKRect b) => a.IsEmpty ? b : b.IsEmpty ? a : SKRect.Union(a, b);

    static T? Read<T>(SceneObject item) where T : class
    {
        for (int i = 0; i < item.Components.Count; i++)
            if (item.Components[i] is { IsActiveAndEnabled: true } and T found) return found;
        return null;
    }

    /// Returns the matrix from the rectangle's upper left corner, y down, to pixels, y down.
    (SKMatrix Matrix, SKRect Area) Place(Rectangle rectangle)
    {
        var area = rectangle.Area;
        var world = rectangle.Object.ToWorld;
        var corner = Vector2.Transform(new Vector2(area.XMin, area.YMax), world);
        return (new SKMatrix(world.M11, -world.M21, corner.X, -world.M12, world.M22, height - corner.Y, 0, 0, 1), new SKRect(0, 0, area.Width, area.Height));
    }

    static SKRect Around(in SKMatrix m, SKRect r)
    {
        var (x1, x2, x3, x4) = (m.ScaleX * r.Left, m.ScaleX * r.Right, m.SkewX * r.Top, m.SkewX * r.Bottom);
        var (y1, y2, y3, y4) = (m.SkewY * r.Left, m.SkewY * r.Right, m.ScaleY * r.Top, m.ScaleY * r.Bottom);
        return new(
            m.TransX + Math.Min(x1, x2) + Math.Min(x3, x4), m.TransY + Math.Min(y1, y2) + Math.Min(y3, y4),
            m.TransX + Math.Max(x1, x2) + Math.Max(x3, x4), m.TransY + Math.Max(y1, y2) + Math.Max(y3, y4));
    }
}
