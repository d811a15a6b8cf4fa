using SkiaSharp;
using Stage;

public class PictureTests : StageTest
{
    [Fact]
    public void Pictures_that_nobody_holds_dont_pile_up()
    {
        const int count = 1000;
        var all = new List<WeakReference>();
        for (int i = 0; i < count; i++) all.Add(new(new Picture(SKImage.Create(new SKImageInfo(1000, 1000)))));
        Assert.InRange(all.Count(static one => one.IsAlive), 0, count / 2);
    }
}
