using SkiaSharp;

/// Many small pictures on one, to look through. They lie in artifacts/gardens beside the test program.
sealed class ContactSheet(string name, int size, int columns)
{
    readonly List<(string Title, SKBitmap Picture)> pictures = [];

    public void Add(string title, SKBitmap picture) => pictures.Add((title, picture));

    public void Save()
    {
        const int Gap = 8, Line = 18;
        int rows = (pictures.Count + columns - 1) / columns;
        using var surface = SKSurface.Create(new SKImageInfo(columns * (size + Gap) + Gap, rows * (size + Gap + Line) + Gap));
        surface.Canvas.Clear(new SKColor(0xF7, 0xF4, 0xEA));
        using var font = new SKFont(SKTypeface.Default, 12);
        using SKPaint card = new() { Color = new(0xE8, 0xF0, 0xDC), IsAntialias = true }, ink = new() { Color = new(0x2B, 0x3A, 0x2B), IsAntialias = true };
        for (int i = 0; i < pictures.Count; i++)
        {
            float x = i % columns * (size + Gap) + Gap, y = i / columns * (size + Gap + Line) + Gap;
            surface.Canvas.DrawRoundRect(x, y, size, size, 12, 12, card);
            surface.Canvas.DrawBitmap(pictures[i].Picture, x, y, SKSamplingOptions.Default);
            string title = pictures[i].Title;
            surface.Canvas.DrawText(title[..Math.Min(title.Length, (int)font.BreakText(title, size))], x + 2, y + size + 13, SKTextAlign.Left, font, ink);
        }
        string folder = Path.Combine(AppContext.BaseDirectory, "artifacts", "gardens");
        Directory.CreateDirectory(folder);
        using var png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), png.ToArray());
    }
}
