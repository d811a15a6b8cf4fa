using SkiaSharp;
using Stage;

namespace Benchmarks;

/// A canvas at rest with fifty cards that throw soft shadows, compared with the same one without shadows.
public sealed class SoftShadows : IMeasure
{
    const int Cards = 50, Columns = 5, Width = 750, Height = 1624;

    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height));

    public string Name => "shadows";
    public double Limit => 1.1;

    public double Ratio()
    {
        var (with, without) = (Build([new(Color.Black.WithAlpha(0.1f), new(0, -18), 56), new(Color.Black.WithAlpha(0.1f), new(0, -2), 8)]), Build([]));
        return SideBySide.Ratio(() => with.Draw(surface.Canvas, Width, Height), () => without.Draw(surface.Canvas, Width, Height));
    }

    static Canvas Build(Shadow[] shadows)
    {
        var canvas = Canvas.Create();
        for (int i = 0; i < Cards; i++)
        {
            var card = new SceneObject("card", canvas.Object).Add<Box>();
            (card.Radius, card.Shadows) = (36, shadows);
            var place = card.Rectangle;
            (place.Size, place.AnchoredPosition) = (new(130, 140), new((i % Columns - 2) * 146, (i / Columns - 5) * 156));
        }
        return canvas;
    }
}
