using SkiaSharp;

namespace Stage;

/// Arranges many small pictures with titles on one large picture, to look through them at a glance.
public class ContactSheet(int width, int height, int columns)
{
    const int Gap = 8, Line = 18;

    readonly List<(string Title, SKBitmap Picture)> pictures = [];

    public void Add(string title, SKBitmap picture) => pictures.Add((title, picture));

    public void Save(string file)
    {
        int rows = (pictures.Count + columns - 1) / columns;
        using var surface = SKSurface.Create(new SKImageInfo(columns * (width + Gap) + Gap, rows * (height + Gap + Line) + Gap));
        surface.Canvas.Clear(new SKColor(0xF7, 0xF4, 0xEA));
        using var font = new SKFont(SKTypeface.Default, 12);
        using SKPaint card = new() { Color = new(0xE8, 0xF0, 0xDC), IsAntialias = true }, ink = new() { Color = new(0x2B, 0x3A, 0x2B), IsAntialias = true };
        for (int i = 0; i < pictures.Count; i++)
        {
            float x = i % columns * (width + Gap) + Gap, y = i / columns * (height + Gap + Line) + Gap;
            surface.Canvas.DrawRoundRect(x, y, width, height, 12, 12, card);
            surface.Canvas.DrawBitmap(pictures[i].Picture, x, y, SKSamplingOptions.Default);
            string title = pictures[i].Title;
            surface.Canvas.DrawText(title[..Math.Min(title.Length, (int)font.BreakText(title, width))], x + 2, y + height + 13, SKTextAlign.Left, font, ink);
        }
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, png.ToArray());
    }
}
