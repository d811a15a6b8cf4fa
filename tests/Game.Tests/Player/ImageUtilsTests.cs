using Hollyrest;
using SkiaSharp;
using Stage;

public class ImageUtilsTests : StageTest
{
    [Fact]
    public void What_is_clear_in_a_chosen_picture_turns_white()
    {
        using var nothing = SKSurface.Create(new SKImageInfo(4, 4));
        using var chosen = new Picture(nothing.Snapshot());
        using var face = ImageUtils.CropImageToSquare(chosen, 2);
        using var sent = SKBitmap.Decode(face.ToJpeg());
        Assert.Equal((false, SKColors.White), (face.IsTransparent, sent.GetPixel(0, 0)));
    }
}
