using SkiaSharp;
using Stage;

namespace Hollyrest.Backend.Challenges;

/// A garden's picture as it goes out to friends: with its stars, once they are known.
static class SharedPicture
{
    const int Stars = 5;

    static readonly Color track = Color.Parse("#E4E8DC"), gold = Color.Parse("#F5A01A");

    public static byte[] Draw(byte[] picture, float score)
    {
        using var garden = SKImage.FromEncodedData(picture);
        using var surface = SKSurface.Create(new SKImageInfo(garden.Width, garden.Height));
        surface.Canvas.DrawImage(garden, 0, 0, SKSamplingOptions.Default);
        if (score > 0) DrawStars(surface.Canvas, garden.Width, garden.Height, score);
        using var jpeg = surface.Snapshot().Encode(SKEncodedImageFormat.Jpeg, 90);
        return jpeg.ToArray();
    }

    /// On a white ground above the lower edge, the last one as full as it was earned.
    static void DrawStars(SKCanvas canvas, int width, int height, float score)
    {
        float star = width * 0.075f, edge = star / 3, left = (width - Stars * star) / 2, top = height - 2 * star;
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawRoundRect(left - 2 * edge, top - edge, Stars * star + 4 * edge, star + 2 * edge, star, star, white);
        Draw(track);
        canvas.ClipRect(new(left, top, left + score * star, top + star));
        Draw(gold);

        void Draw(Color color)
        {
            for (int i = 0; i < Stars; i++)
                new Icon { Kind = "Star", Color = color }.Draw(canvas, new(left + i * star, top, left + (i + 1) * star, top + star));
        }
    }
}
