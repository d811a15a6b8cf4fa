using SkiaSharp;
using Stage;

namespace Hollyrest.Backend.Content;

/// Draws the badge of elite challenges: a square with a crown.
static class ElitePicture
{
    const int Size = 256;

    public static byte[] Draw() => Png.Draw(Size, Size, static canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawRoundRect(8, 8, Size - 16, Size - 16, 64, 64, paint);
        using var shine = SKShader.CreateLinearGradient(new(0, 0), new(0, Size), [SKColor.Parse("#A48DE0"), SKColor.Parse("#7552C8")], SKShaderTileMode.Clamp);
        paint.Shader = shine;
        canvas.DrawRoundRect(22, 22, Size - 44, Size - 44, 52, 52, paint);
        new Icon { Kind = "Crown", Color = Color.White }.Draw(canvas, new(54, 50, Size - 54, Size - 58));
    });
}
