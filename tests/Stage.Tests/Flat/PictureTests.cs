using SkiaSharp;
using Stage;

public class PictureTests : StageTest
{
    /// Pixels are unmanaged memory: the garbage collector only sees small objects, and would let gigabytes pile up before it runs.
    [Fact]
    public void Pictures_that_nobody_holds_make_way_for_others()
    {
        // A single picture may survive for long, if the collector runs while it is being made.
        var made = new List<WeakReference>();
        while (made.Count < 10_000 && made.TrueForAll(static one => one.IsAlive)) made.Add(Make());
        Assert.Contains(made, static one => !one.IsAlive);

        static WeakReference Make() => new(new Picture(SKImage.Create(new SKImageInfo(500, 500))));
    }

    /// The server draws icons on several threads at once.
    [Fact]
    public void Icons_drawn_side_by_side_keep_their_colours() => Parallel.For(0, 20_000, static i =>
    {
        var color = Color.Parse(i % 2 == 0 ? "#FF0000" : "#0000FF");
        using var bitmap = new SKBitmap(8, 8);
        using var canvas = new SKCanvas(bitmap);
        Icon.Draw(canvas, "Square", new(0, 0, 8, 8), color);
        Assert.Equal((SKColor)color, bitmap.GetPixel(4, 4));
    });
}
