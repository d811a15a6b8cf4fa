using SkiaSharp;
using Stage;

namespace Hollyrest.Backend.Content;

/// Draws a round badge with an icon, such as the tokens of fairs and the badges of series.
static class TokenPicture
{
    public static byte[] Draw(string icon, string colors, int size) => Png.Draw(size, size, canvas => Draw(canvas, icon, colors, size));

    public static void Draw(SKCanvas canvas, string icon, string colors, int size)
    {
        float middle = size / 2f, rim = size * 0.47f;
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawCircle(middle, middle, rim, paint);
        var tones = colors.Split(' ').Select(SKColor.Parse).ToArray();
        using (var shine = SKShader.CreateLinearGradient(new(middle, middle - rim), new(middle, middle + rim), tones, SKShaderTileMode.Clamp))
        {
            paint.Shader = shine;
            canvas.DrawCircle(middle, middle, rim * 0.9f, paint);
            paint.Shader = null;
        }
        float inset = size * 0.27f;
        new Icon { Kind = icon, Color = Color.White }.Draw(canvas, new(inset, inset, size - inset, size - inset));
    }
}
