using System.Numerics;
using SkiaSharp;

namespace Stage;

/// An image with an outline, a gradient and a soft shadow: cards, buttons, pills.
[Kept]
public class Box : Image
{
    Gradient? gradient;
    float outlineWidth;
    Color outlineColor = Color.Black;
    Color shadowColor = Color.Clear;
    Vector2 shadowOffset;
    float shadowSoftness, shadowGrowth;
    bool shadowFades = true;
    SKShader? shader;
    SKRect shaded;
    Tint shadowTint = new();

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

    public Color ShadowColor { get => shadowColor; set => Set(ref shadowColor, value); }
    public Vector2 ShadowOffset { get => shadowOffset; set => Set(ref shadowOffset, value); }

    /// How wide the shadow's edge is.
    public float ShadowSoftness { get => shadowSoftness; set => Set(ref shadowSoftness, Math.Max(0, value)); }

    /// Whether the shadow fades with the box's own colour.
    public bool ShadowFades { get => shadowFades; set => Set(ref shadowFades, value); }

    /// How far the shadow is larger than the box on each side.
    public float ShadowGrowth { get => shadowGrowth; set => Set(ref shadowGrowth, value); }

    internal override bool FadesByColor => shadowColor.A <= 0 && outlineWidth <= 0;

    public override SKRect Extent(SKRect area)
    {
        if (shadowColor.A <= 0) return area;
        var shadow = ShadowArea(area);
        float reach = Shadows.Reach(shadowSoftness);
        shadow.Inflate(reach, reach);
        return SKRect.Union(area, shadow);
    }

    SKRect ShadowArea(SKRect area)
    {
        area.Offset(shadowOffset.X, -shadowOffset.Y);
        area.Inflate(shadowGrowth, shadowGrowth);
        return area;
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float strength = shadowColor.A * (shadowFades ? Color.A : 1);
        if (strength > 0)
            Shadows.Draw(canvas, ShadowArea(area), Radius, shadowSoftness, Paints.Picture(shadowColor with { A = strength }, shadowTint.For(shadowColor)));
        base.Draw(canvas, area);
    }

    protected override void DrawWhole(SKCanvas canvas, SKRect area)
    {
        base.DrawWhole(canvas, area);
        if (outlineWidth <= 0) return;
        float inset = outlineWidth / 2;
        area.Inflate(-inset, -inset);
        canvas.DrawRoundRect(Rounded.Of(area, Radius, -inset), Paints.Line(outlineColor with { A = outlineColor.A * Color.A }, outlineWidth));
    }

    protected override void DrawPlain(SKCanvas canvas, SKRect area)
    {
        if (gradient is null) { base.DrawPlain(canvas, area); return; }
        if (shader is null || shaded != area)
        {
            shader?.Dispose();
            (shader, shaded) = (gradient.ToShader(area), area);
        }
        Fill(canvas, area, Paints.Fill(Color, shader));
    }
}
