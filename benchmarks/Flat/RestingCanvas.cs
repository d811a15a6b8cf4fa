using SkiaSharp;
using Stage;

namespace Benchmarks;

/// A canvas of 300 widgets on which nothing moves, compared with the same drawing done straight on Skia.
public sealed class RestingCanvas : IMeasure
{
    const int Columns = 10, Rows = 10, Width = 750, Height = 1624;
    const float CellWidth = Width / Columns, CellHeight = Height / Rows;

    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height));

    public string Name => "canvas";
    public double Limit => 1.1;

    public double Ratio()
    {
        var canvas = Build();
        var straight = Straight();
        canvas.Draw(surface.Canvas, Width, Height);
        canvas.Draw(surface.Canvas, Width, Height);
        long before = GC.GetAllocatedBytesForCurrentThread();
        canvas.Draw(surface.Canvas, Width, Height);
        if (GC.GetAllocatedBytesForCurrentThread() != before) throw new InvalidOperationException("A resting canvas allocates memory.");
        return SideBySide.Ratio(() => canvas.Draw(surface.Canvas, Width, Height), straight);
    }

    static Canvas Build()
    {
        var canvas = Canvas.Create();
        for (int i = 0; i < Columns * Rows; i++)
        {
            float x = i % Columns * CellWidth, y = i / Columns * CellHeight;
            var card = Put<Box>(canvas, x + 4, y + 4, CellWidth - 8, CellHeight - 8);
            card.Radius = 16;
            var icon = Put<Icon>(canvas, x + 20, y + 20, 32, 32);
            (icon.Kind, icon.Color) = ("Circle", Color.Black);
            var label = Put<Label>(canvas, x + 8, y + 80, CellWidth - 16, 40);
            (label.Text, label.Size, label.Color, label.Align) = ("Tulip", 20, Color.Black, Alignment.TopLeft);
        }
        return canvas;
    }

    static T Put<T>(Canvas canvas, float x, float y, float width, float height) where T : Component, new()
    {
        var widget = new SceneObject(typeof(T).Name, canvas.Object).Add<T>();
        var place = widget.Rectangle;
        place.AnchorMin = place.AnchorMax = place.Pivot = new(0, 1);
        (place.Size, place.AnchoredPosition) = (new(width, height), new(x, -y));
        return widget;
    }

    Action Straight()
    {
        var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        var black = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        var path = SKPath.ParseSvgPathData("M12,2A10,10 0 0,0 2,12A10,10 0 0,0 12,22A10,10 0 0,0 22,12A10,10 0 0,0 12,2Z");
        var font = new SKFont(SKTypeface.Default, 20) { Subpixel = true, Hinting = SKFontHinting.None };
        var text = SKTextBlob.Create("Tulip", font);
        return () =>
        {
            var onto = surface.Canvas;
            for (int i = 0; i < Columns * Rows; i++)
            {
                float x = i % Columns * CellWidth, y = i / Columns * CellHeight;
                onto.DrawRoundRect(x + 4, y + 4, CellWidth - 8, CellHeight - 8, 16, 16, white);
                onto.Save();
                onto.Translate(x + 20, y + 20);
                onto.Scale(32f / 24);
                onto.DrawPath(path, black);
                onto.Restore();
                onto.DrawText(text, x + 8, y + 100, black);
            }
        };
    }
}
