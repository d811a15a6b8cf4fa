using SkiaSharp;
using Stage;

public class PageTests : StageTest
{
    /// Saves the pictures in artifacts beside the test program, to be checked by eye.
    [Theory]
    [InlineData("phone", 750, 1624, 0)]
    [InlineData("tablet", 1600, 1200, 1)]
    [InlineData("window", 400, 720, 0)]
    public void A_page_with_every_widget_fills_screens_of_any_shape(string name, int width, int height, float matchHeight)
    {
        var canvas = TestPage.Build();
        canvas.MatchHeight = matchHeight;
        string path = Path.Combine(AppContext.BaseDirectory, "artifacts", $"page-{name}.png");
        canvas.SavePng(path, width, height);
        using var picture = SKBitmap.Decode(path);
        Assert.Equal((width, height), (picture.Width, picture.Height));
        Assert.True(picture.Pixels.Distinct().Count() > 1000);
    }
}
