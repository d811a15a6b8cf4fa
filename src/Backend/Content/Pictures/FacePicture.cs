using Hollyrest.Backend.Gardens;
using SkiaSharp;

namespace Hollyrest.Backend.Content;

static class FacePicture
{
    /// Returns a square PNG without a margin, because the game crops it to a circle.
    public static async Task<byte[]> Draw(Face face, int size, float blur = 0)
    {
        var plant = (Perennial)Models.Form(face.Flower);
        var bundle = new BundleBuilder($"{face.Flower}, its face");
        bundle.Put(new FlowerHead(plant.Blossom!, plant.Green));
        using var flower = SKBitmap.Decode(await ItemPictures.Take(bundle.Pack(), size));
        return Png.Draw(size, size, canvas =>
        {
            using var sky = SKShader.CreateLinearGradient(new(0, 0), new(0, size), [face.Ground.High, face.Ground.Low], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = sky };
            canvas.DrawPaint(paint);
            using var far = blur > 0 ? new SKPaint { ImageFilter = SKImageFilter.CreateBlur(blur, blur) } : null;
            canvas.DrawBitmap(flower, 0, 0, SKSamplingOptions.Default, far);
        });
    }
}
