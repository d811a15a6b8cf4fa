using SkiaSharp;
using Stage;

namespace Hollyrest.Backend.Content;

static class IconPicture
{
    public static byte[] Draw(string kind, string color, int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        new Icon { Kind = kind, Color = Color.Parse(color) }.Draw(surface.Canvas, new(0, 0, size, size));
        using var png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
