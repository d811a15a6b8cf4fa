using SkiaSharp;

namespace Hollyrest.Backend.Challenges;

/// Placeholder for a garden's picture on servers that can't render any: a plain square, whose colour depends on the items.
static class PlaceholderPicture
{
    const int Circle = 360, Saturation = 25, Brightness = 90;

    public static byte[] Draw(IEnumerable<int> items, int size)
    {
        int hue = items.Select(static (item, slot) => (slot + 1) * item).Sum() % Circle;
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.Clear(SKColor.FromHsv(hue, Saturation, Brightness));
        using var jpeg = surface.Snapshot().Encode(SKEncodedImageFormat.Jpeg, 80);
        return jpeg.ToArray();
    }
}
