using SkiaSharp;

namespace Hollyrest;

/// An image that is masked by the alpha channel of another one.
[KeptInCopies]
public sealed class MaskedImage : Image
{
    static readonly SKPaint maskPaint = new() { BlendMode = SKBlendMode.DstIn };

    readonly Image shape = null!;

    protected override void DrawWhole(SKCanvas canvas, SKRect area)
    {
        if (shape.Picture is null) return;
        int saved = canvas.SaveLayer(area, null);
        base.DrawWhole(canvas, area);
        canvas.SaveLayer(area, maskPaint);
        shape.Draw(canvas, area);
        canvas.RestoreToCount(saved);
    }
}
