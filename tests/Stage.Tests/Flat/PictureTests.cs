using SkiaSharp;
using Stage;

public class PictureTests : StageTest
{
    /// The pictures are small objects for the collector, which would let gigabytes of pixels pass before it looks after them.
    [Fact]
    public void Pictures_that_nobody_holds_make_way_for_others()
    {
        var first = Make();
        for (int i = 0; i < 10_000 && first.IsAlive; i++) Make();
        Assert.False(first.IsAlive);

        static WeakReference Make() => new(new Picture(SKImage.Create(new SKImageInfo(500, 500))));
    }
}
