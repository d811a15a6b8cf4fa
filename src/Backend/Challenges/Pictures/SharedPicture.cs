using SkiaSharp;
using Stage;

namespace Hollyrest.Backend.Challenges;

/// Adds the garden's stars to a picture that the player shares, once they are known.
static class SharedPicture
{
    const int MaxStars = 5;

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

    static void DrawStars(SKCanvas canvas, int width, int height, float score)
    {
        float star = width * 0.075f, edge = star / 3;
        var row = SKRect.Create((width - MaxStars * star) / 2, height - 2 * star, MaxStars * star, star);
        var ground = SKRect.Inflate(row, 2 * edge, edge);
        canvas.DrawRoundRect(ground, star, star, Paints.Fill(Color.White));
        new Stars { Count = MaxStars, Amount = score, Color = gold, TrackColor = track }.Draw(canvas, row);
    }
}
