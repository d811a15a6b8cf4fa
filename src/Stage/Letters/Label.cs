using System.Numerics;
using SkiaSharp;

namespace Stage;

/// A text, in one style or with the tags of <see cref="RichText"/> in it.
[KeptInCopies]
public class Label : Graphic, IMeasured
{
    /// Scratch list for measuring, shared by all labels to save allocations.
    static readonly List<TextLine> lines = [];

    string text = "";
    Font font = Font.Medium;
    float size = 28, minSize = 16, maxSize = 72, lineHeight = 1, tracking;
    bool bold, wrap = true, canTruncate, autoSize, rich = true;
    Alignment align = Alignment.Left;

    ShapedText? shaped;
    TextBlock? block;
    TextFrame frame;
    float scale = 1;
    (float Width, float Height) measured = (-1, 0);
    (float Width, float Most, float Height) fitted = (-1, 0, 0);
    float preferredWidth = -1;

    public string Text { get => text; set => Reshape(ref text, value ?? ""); }

    /// Whether tags are read. What players type is shown as it stands.
    public bool Rich { get => rich; set => Reshape(ref rich, value); }

    public Font Font { get => font; set => Reshape(ref font, value); }
    public float Size { get => size; set => Reshape(ref size, value); }
    public bool Bold { get => bold; set => Reshape(ref bold, value); }

    /// Extra space between letters, as a fraction of the size. Large titles look better with slightly less than 0.
    public float Tracking { get => tracking; set => Reshape(ref tracking, value); }

    /// Whether inline symbols take the text's colour, for backgrounds on which their own colours are hard to see.
    public bool HasMonochromeSymbols { get; set => Set(ref field, value); }

    /// The distance between lines, in parts of the font's own.
    public float LineHeight { get => lineHeight; set => Reshape(ref lineHeight, value); }

    public Alignment Align { get => align; set => Set(ref align, value); }

    public bool Wrap { get => wrap; set => Reshape(ref wrap, value); }

    /// Ends a text that doesn't fit with an ellipsis.
    public bool CanTruncate { get => canTruncate; set => Set(ref canTruncate, value); }

    /// Whether the text is cut off at the label's present size.
    public bool IsTruncated => canTruncate && text.Length > 0 && Block.IsTruncated;

    /// Takes the largest size from MinSize to MaxSize that fits, instead of Size.
    public bool AutoSize { get => autoSize; set => Reshape(ref autoSize, value); }
    public float MinSize { get => minSize; set => Reshape(ref minSize, value); }
    public float MaxSize { get => maxSize; set => Reshape(ref maxSize, value); }

    public string PlainText => Shaped.Text;

    /// Width of the text without wrapping.
    public float PreferredWidth
    {
        get
        {
            if (preferredWidth >= 0) return preferredWidth;
            Shaped.BreakLines(float.PositiveInfinity, lines);
            return preferredWidth = lines.Max(static line => line.Width);
        }
    }

    public float PreferredHeight => HeightFor(Rectangle.Width);

    public float HeightFor(float width)
    {
        if (!wrap) width = float.PositiveInfinity;
        if (measured.Width == width) return measured.Height;
        Shaped.BreakLines(width, lines);
        measured = (width, TextBlock.HeightOf(lines, lines.Count, lineHeight));
        return measured.Height;
    }

    /// Height of the text within a limit. With AutoSize, a text that has to shrink may need less than the limit.
    internal float HeightFor(float width, float most)
    {
        if (HeightFor(width) <= most) return measured.Height;
        if (!autoSize) return most;
        if (fitted.Width == width && fitted.Most == most) return fitted.Height;
        float fitting = FindScale(width, most);
        Shaped.BreakLines(wrap ? width / fitting : float.PositiveInfinity, lines);
        fitted = (width, most, Math.Min(most, TextBlock.HeightOf(lines, lines.Count, lineHeight) * fitting));
        return fitted.Height;
    }

    ShapedText Shaped => shaped ??= new(text, Style, rich);

    TextStyle Style => new(bold ? font.Emboldened : font, autoSize ? maxSize : size) { Spacing = tracking * (autoSize ? maxSize : size) };

    void Reshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        block?.Dispose();
        (shaped, block, preferredWidth, measured, fitted) = (null, null, -1, (-1, 0), (-1, 0, 0));
        Redraw();
        if (Object?.Rectangle is { } rectangle) Arrangement.Changed(rectangle);
    }

    /// Returns the text laid out for an area, from the cache if nothing has changed.
    TextBlock BlockFor(float width, float height)
    {
        var wanted = new TextFrame(width, height, align, lineHeight, wrap, canTruncate, IsTyped: !rich);
        if (block is not null && wanted == frame) return block;
        block?.Dispose();
        frame = wanted;
        scale = autoSize ? FindScale(width, height) : 1;
        return block = new(Shaped, wanted with { Width = width / scale, Height = height / scale });
    }

    /// Finds the largest scale that fits, by binary search. Letters scale evenly, so a smaller text is measured as the full one in a larger area, without
    /// shaping it again.
    float FindScale(float width, float height)
    {
        float low = Math.Min(1, minSize / maxSize), high = 1;
        if (Fits(1)) return 1;
        while ((high - low) * maxSize > 0.25f)
        {
            float middle = (low + high) / 2;
            if (Fits(middle)) low = middle;
            else high = middle;
        }
        return low;

        bool Fits(float scale)
        {
            bool brokeWord = Shaped.BreakLines(wrap ? width / scale : float.PositiveInfinity, lines);
            return !brokeWord
                && TextBlock.HeightOf(lines, lines.Count, lineHeight) * scale <= height + 0.5f
                && lines.Max(static line => line.Width) <= width / scale + 0.5f;
        }
    }

    internal override bool CanFadeByColor => true;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        if (text.Length == 0) return;
        var set = BlockFor(area.Width, area.Height);
        if (scale != 1) canvas.Scale(scale);
        set.Draw(canvas, Color, HasMonochromeSymbols);
    }

    public override SKRect Extent(SKRect area)
    {
        if (text.Length == 0) return area;
        var bounds = BlockFor(area.Width, area.Height).Bounds;
        // Some letters reach a little out of their line.
        float more = size * 0.25f;
        return SKRect.Union(area, new(bounds.Left * scale - more, bounds.Top * scale - more, bounds.Right * scale + more, bounds.Bottom * scale + more));
    }

    // ---- caret and hit testing: indexes count in the plain text, positions are measured from the pivot, y up ----

    public int LineCount => Block.LineCount;

    public int LineOf(int index) => Block.LineOf(index);

    /// The indexes where a line starts and where the next one does.
    public (int Start, int End) Line(int number) => Block.Line(number);

    /// The caret before the letter at the index: an area without width.
    public Rect CaretAt(int index)
    {
        var (x, top, bottom) = Block.CaretAt(index);
        return ToLocal(new(x, top, x, bottom));
    }

    /// Index of the caret position that is nearest to the point.
    public int IndexAt(Vector2 point)
    {
        var (x, y) = ToBlock(point);
        return Block.IndexAt(x, y);
    }

    /// The areas that the letters from one index to another cover.
    public IEnumerable<Rect> Cover(int from, int to)
    {
        var areas = new List<SKRect>();
        Block.Cover(from, to, areas);
        return areas.Select(ToLocal);
    }

    /// Target of the link at the point, or null.
    public string? LinkAt(Vector2 point)
    {
        var (x, y) = ToBlock(point);
        return Block.LinkAt(x, y);
    }

    TextBlock Block => BlockFor(Rectangle.Width, Rectangle.Height);

    Rect ToLocal(SKRect area)
    {
        var own = Rectangle.Area;
        return new(own.XMin + area.Left * scale, own.YMax - area.Bottom * scale, area.Width * scale, area.Height * scale);
    }

    (float X, float Y) ToBlock(Vector2 point)
    {
        var own = Rectangle.Area;
        return ((point.X - own.XMin) / scale, (own.YMax - point.Y) / scale);
    }
}
