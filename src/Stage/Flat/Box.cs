using SkiaSharp;

namespace Stage;

/// An image with an outline, a gradient and soft shadows: cards, buttons, pills.
[KeptInCopies]
public class Box : Image
{
    Gradient? gradient;
    float outlineWidth, held;
    Color outlineColor = Color.Black;
    IReadOnlyList<Shadow> shadows = [];
    bool shadowsFade = true;
    Color? plain;
    SKShader? shader;
    SKRect shaderArea;

    /// Takes the place of the colour, whose alpha still counts.
    public Gradient? Gradient
    {
        get => gradient;
        set
        {
            shader = null;
            Set(ref gradient, value);
        }
    }

    /// Drawn inside the edge.
    public float OutlineWidth { get => outlineWidth; set => Set(ref outlineWidth, value); }
    public Color OutlineColor { get => outlineColor; set => Set(ref outlineColor, value); }

    /// The lowest first.
    public IReadOnlyList<Shadow> Shadows { get => shadows; set => Set(ref shadows, value); }

    /// Whether the shadows fade with the box's own colour.
    public bool ShadowsFade { get => shadowsFade; set => Set(ref shadowsFade, value); }

    /// Takes the place of colour, gradient and outer shadows for as long as it is there.
    public Color? Plain { get => plain; set => Set(ref plain, value); }

    /// Pressed state, from 0 to 1: darkens the box and fades out its outer shadows.
    public float Held { get => held; set => Set(ref held, value); }

    /// Opacity of the darkening when the box is fully pressed.
    public float HeldShadeOpacity { get; set; } = 0.12f;

    internal override bool CanFadeByColor => shadows.Count == 0 && outlineWidth <= 0 && held <= 0;

    public override SKRect Extent(SKRect area)
    {
        var extent = area;
        for (int i = 0; i < shadows.Count; i++) extent = SKRect.Union(extent, shadows[i].Extent(area));
        return extent;
    }

    internal override bool HasDropShadow => shadows.Count > 0 && plain is null;

    internal override void DrawDropShadow(SKCanvas canvas, SKRect area)
    {
        int saved = canvas.Save();
        float edge = SharedRoundRect.GetLargestRadius(area, Radius) * 0.3f + 2;
        // Software rendering pays for every pixel, hidden or not, so the part of the shadow that an opaque box covers is clipped away.
        if (!Machine.HasGraphicsCard && IsOpaque && Math.Min(area.Width, area.Height) > 2 * edge)
            canvas.ClipRect(SKRect.Inflate(area, -edge, -edge), SKClipOperation.Difference);
        // A translucent box must not show its own shadow through itself.
        else if (shadowsFade && Color.A < 1) canvas.ClipRoundRect(SharedRoundRect.Of(area, Radius), SKClipOperation.Difference, antialias: true);
        DrawShadows(canvas, area, inner: false);
        canvas.RestoreToCount(saved);
    }

    /// Whether the middle of the box hides everything behind it.
    bool IsOpaque => Picture is null && Blur == 0 && Filling == Filling.None && Color.A >= 1 && Paints.Opacity >= 1
        && (gradient is null || gradient.Colors.All(static color => color.A >= 1));

    void DrawShadows(SKCanvas canvas, SKRect area, bool inner)
    {
        for (int i = 0; i < shadows.Count; i++)
            if (shadows[i].IsInner == inner) shadows[i].Draw(canvas, area, Radius, (shadowsFade ? Color.A : 1) * (inner ? 1 : 1 - held));
    }

    protected override void DrawWhole(SKCanvas canvas, SKRect area)
    {
        base.DrawWhole(canvas, area);
        if (held > 0) Fill(canvas, area, Paints.Fill(Color.Black.WithAlpha(HeldShadeOpacity * held * Color.A)));
        DrawShadows(canvas, area, inner: true);
        if (outlineWidth <= 0) return;
        float inset = outlineWidth / 2;
        area.Inflate(-inset, -inset);
        canvas.DrawRoundRect(SharedRoundRect.Of(area, Radius, -inset), Paints.Line(outlineColor with { A = outlineColor.A * Color.A }, outlineWidth));
    }

    protected override void DrawPlain(SKCanvas canvas, SKRect area)
    {
        // The fill ends below a solid outline, or its colour would show as a thin line around it.
        float inset = outlineColor.A >= 1 && Color.A >= 1 ? outlineWidth / 2 : 0;
        if (gradient is null || plain is not null) { Fill(canvas, area, Paints.Fill(plain ?? Color), inset); return; }
        if (shader is null || shaderArea != area)
        {
            shader?.Dispose();
            (shader, shaderArea) = (gradient.ToShader(area), area);
        }
        Fill(canvas, area, Paints.Fill(Color, shader), inset);
    }
}
