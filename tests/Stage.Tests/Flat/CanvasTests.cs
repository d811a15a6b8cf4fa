using System.Numerics;
using SkiaSharp;
using Stage;

public class CanvasTests : StageTest
{
    readonly Canvas canvas;

    public CanvasTests()
    {
        canvas = Canvas.Create();
        canvas.ReferenceSize = new(100, 100);
    }

    [Theory]
    [InlineData(0, 200, 400, 100, 200)]
    [InlineData(1, 200, 400, 50, 100)]
    [InlineData(0.5f, 400, 100, 200, 50)]
    public void The_window_scales_by_its_width_its_height_or_between(float matchHeight, int width, int height, float unitsWide, float unitsHigh)
    {
        canvas.OwnSize = (width, height);
        canvas.MatchHeight = matchHeight;
        Assert.Equal(unitsWide, canvas.Rectangle.Width, 0.01f);
        Assert.Equal(unitsHigh, canvas.Rectangle.Height, 0.01f);
        Assert.Equal(new Rect(0, 0, width, height), canvas.Rectangle.WorldArea);
    }

    [Fact]
    public void What_lies_above_covers_what_lies_below()
    {
        var red = Add<Image>(canvas.Object, new(0, 0, 60, 100), "#F00");
        var blue = Add<Image>(canvas.Object, new(40, 0, 60, 100), "#00F");
        AssertPixels("#F00 #00F #00F", 30, 50, 80);
        blue.Object.SiblingIndex = 0;
        AssertPixels("#F00 #F00 #00F", 30, 50, 80);
        red.Object.ActiveSelf = false;
        AssertPixels("#000 #00F #00F", 30, 50, 80);
    }

    [Fact]
    public void A_group_fades_as_one()
    {
        var below = Add<Image>(canvas.Object, new(0, 0, 100, 100), "#FFF");
        Add<Image>(below.Object, new(50, 0, 50, 100), "#FFF");
        below.Object.Add<CanvasGroup>().Alpha = 0.2f;
        AssertPixels("#333 #333", 25, 75);
    }

    [Fact]
    public void A_glass_blurs_what_lies_behind_it_even_while_it_fades_in()
    {
        Add<Image>(canvas.Object, new(0, 0, 50, 100), "#FFF");
        var glass = Add<Image>(canvas.Object, new(0, 0, 100, 50), "#FFF");
        glass.Blur = 30;
        AssertPixels("#FFF #777 #000", 2, 50, 98, y: 25);
        AssertPixels("#FFF #FFF #000", 2, 48, 52, y: 75);
        glass.Color = Color.Parse("#F00");
        AssertPixels("#F00 #700 #000", 2, 50, 98, y: 25);
        glass.Add<CanvasGroup>().Alpha = 0.2f;
        AssertPixels("#FCC #ECC #000", 2, 49, 98, y: 25);
    }

    [Fact]
    public void A_glass_may_look_at_what_lies_behind_it_only_now_and_then()
    {
        var light = Add<Image>(canvas.Object, new(0, 0, 50, 100), "#FFF");
        var glass = Add<Image>(canvas.Object, new(0, 0, 100, 50), "#FFF");
        (glass.Blur, glass.CachesBackdrop) = (30, true);
        AssertPixels("#FFF #777 #000", 2, 50, 98, y: 25);
        light.Enabled = false;
        AssertPixels("#FFF #777 #000", 2, 50, 98, y: 25);
        AssertPixels("#000", [2], y: 75);
        glass.Color = Color.Parse("#F00");
        AssertPixels("#000", [2], y: 25);
    }

    [Fact]
    public void Behind_a_glass_over_the_whole_window_nothing_is_drawn_until_it_looks_again()
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = (100, 100);
        var behind = Add<Counted>(canvas.Object, new(0, 0, 100, 100), "#FFF");
        var glass = Add<Image>(canvas.Object, new(0, 0, 100, 100), "#0F0");
        (glass.Blur, glass.CachesBackdrop) = (30, true);
        var before = Add<Counted>(canvas.Object, new(0, 0, 50, 100), "#F00");
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        Assert.Equal((1, 1), Drawn());
        Assert.Equal((0, 1), Drawn());
        Frames(60);
        Assert.Equal((1, 1), Drawn());
        glass.Add<CanvasGroup>().Alpha = 0.9f;
        Assert.Equal((1, 1), Drawn());

        (int, int) Drawn()
        {
            var earlier = (behind.Drawn, before.Drawn);
            Canvas.DrawAll(surface.Canvas);
            return (behind.Drawn - earlier.Item1, before.Drawn - earlier.Item2);
        }
    }

    [Fact]
    public void A_glass_that_was_hidden_looks_anew()
    {
        var light = Add<Image>(canvas.Object, new(0, 0, 50, 100), "#FFF");
        var glass = Add<Image>(canvas.Object, new(0, 0, 100, 50), "#FFF");
        (glass.Blur, glass.CachesBackdrop) = (30, true);
        AssertPixels("#FFF", [2], y: 25);
        (light.Enabled, glass.Object.ActiveSelf) = (false, false);
        AssertPixels("#000", [2], y: 25);
        glass.Object.ActiveSelf = true;
        AssertPixels("#000", [2], y: 25);
    }

    [Fact]
    public void A_mask_hides_what_lies_outside_and_saves_drawing_it()
    {
        var frame = Add<Image>(canvas.Object, new(0, 0, 50, 100), "#0F0");
        frame.Object.Add<Mask>();
        var inside = Add<Counted>(frame.Object, new(20, 0, 80, 100), "#F00");
        var outside = Add<Counted>(frame.Object, new(60, 0, 40, 100), "#F00");
        AssertPixels("#0F0 #F00 #000", 10, 40, 70);
        Assert.Equal((1, 0), (inside.Drawn, outside.Drawn));
    }

    [Fact]
    public void A_turned_and_scaled_object_takes_its_children_along()
    {
        var arm = Add<Image>(canvas.Object, new(45, 0, 10, 50), "#0F0");
        arm.Rectangle.Pivot = new(0.5f, 0);
        arm.Rectangle.AnchoredPosition = new(50, -50);
        Add<Image>(arm.Object, new(0, 0, 10, 10), "#F00");
        AssertPixels("#000 #000 #000", 10, 35, 90);
        arm.Object.LocalAngles = new(0, 0, -90);
        AssertPixels("#000 #000 #F00", 10, 35, 95);
        arm.Object.LocalScale = new(0.5f);
        AssertPixels("#000 #0F0 #000", 10, 60, 95);
    }

    [Fact]
    public void A_resting_canvas_draws_no_widget_again_and_allocates_nothing()
    {
        var first = Add<Counted>(canvas.Object, new(0, 0, 50, 100), "#F00");
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        var onto = surface.Canvas;
        for (int i = 0; i < 3; i++) canvas.Draw(onto, 100, 100);
        int drawn = first.Drawn;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) canvas.Draw(onto, 100, 100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(drawn, first.Drawn);
        first.Color = Color.White;
        canvas.Draw(onto, 100, 100);
        Assert.Equal(drawn + 1, first.Drawn);
    }

    [Fact]
    public void The_window_has_news_only_when_something_on_it_changes()
    {
        var image = Add<Image>(canvas.Object, new(0, 0, 50, 100), "#F00");
        using var surface = SKSurface.Create(new SKImageInfo(Machine.ScreenWidth, Machine.ScreenHeight));
        Assert.False(HasNewsAfter(static () => { }));
        Assert.True(HasNewsAfter(() => image.Color = Color.White));
        Assert.True(HasNewsAfter(Move));
        Assert.False(HasNewsAfter(Move));
        Assert.True(HasNewsAfter(() => canvas.Object.ActiveSelf = false));
        Assert.False(HasNewsAfter(static () => { }));
        Assert.True(HasNewsAfter(static () => Canvas.Create("another")));
        Assert.True(HasNewsAfter(static () => Scene.Roots[^1].DestroyNow()));

        void Move() => (image.Object.LocalPosition, image.Object.LocalScale, image.Object.LocalAngles) = (new(3, 4, 0), new(2), new(0, 0, 5));

        bool HasNewsAfter(Action change)
        {
            Canvas.DrawAll(surface.Canvas);
            Loop.Step();
            change();
            return Canvas.NeedsRedraw;
        }
    }

    [Fact]
    public void A_picture_covers_is_contained_or_shows_a_part()
    {
        var image = Add<Image>(canvas.Object, new(0, 0, 100, 50), "#FFF");
        image.Picture = Stripes();
        AssertPixels("#F00 #0F0 #00F", 10, 50, 90, y: 25);
        image.Fit = Fit.Contain;
        AssertPixels("#000 #0F0 #000", 10, 50, 90, y: 25);
        image.Fit = Fit.Cover;
        AssertPixels("#F00 #0F0 #00F", 10, 50, 90, y: 25);
        image.Part = new(0, 0, 0.25f, 1);
        AssertPixels("#F00 #F00 #F00", 10, 50, 90, y: 25);
        (image.Part, image.Filling, image.FillAmount) = (new(0, 0, 1, 1), Filling.Rightwards, 0.5f);
        image.Fit = Fit.Stretch;
        AssertPixels("#F00 #0F0 #000", 10, 48, 52, y: 25);
        image.Color = Color.Parse("#0F0");
        AssertPixels("#000 #0F0 #000", 10, 48, 52, y: 25);
        (image.Color, image.FillAmount, image.Saturation) = (Color.White, 1, 0);
        AssertPixels("#333 #BBB #111", 10, 50, 90, y: 25);
    }

    [Fact]
    public void Damaged_pictures_are_told_and_replaced()
    {
        Assert.Same(Picture.Broken, Picture.Read([1, 2, 3]));
        Assert.Same(Picture.Broken, Complete(Picture.Load("/no/such/file.png")));
        var whole = Stripes().ToPng();
        Assert.Equal(30, Complete(Picture.Load(whole)).Width);
        // The canvas doesn't mind a picture that was freed while an image shows it.
        var image = Add<Image>(canvas.Object, new(0, 0, 100, 100), "#FFF");
        image.Picture = Picture.Read(whole);
        image.Picture.Dispose();
        AssertPixels("#000", 50);
    }

    [Fact]
    public void A_widget_that_fails_leaves_the_others_standing()
    {
        Add<Failing>(canvas.Object, new(0, 0, 50, 100), "#F00");
        Add<Image>(canvas.Object, new(50, 0, 50, 100), "#0F0");
        AssertPixels("#0F0", 75);
        Assert.Contains("no paint left", Assert.Single(TakeErrors()));
    }

    sealed class Failing : Graphic
    {
        public override void Draw(SKCanvas canvas, SKRect area)
        {
            canvas.Save();
            canvas.ClipRect(default);
            throw new InvalidOperationException("no paint left");
        }
    }

    static Picture Stripes()
    {
        using var surface = SKSurface.Create(new SKImageInfo(30, 30));
        using var paint = new SKPaint();
        foreach (var (x, color) in new[] { (0, SKColors.Red), (10, SKColors.Lime), (20, SKColors.Blue) })
        {
            paint.Color = color;
            surface.Canvas.DrawRect(x, 0, 10, 30, paint);
        }
        return new(surface.Snapshot());
    }

    sealed class Counted : Image
    {
        public int Drawn { get; private set; }

        public override void Draw(SKCanvas canvas, SKRect area)
        {
            Drawn++;
            base.Draw(canvas, area);
        }
    }

    /// Adds a widget at a position to the right of and below the upper left corner of its parent.
    static T Add<T>(SceneObject under, Rect place, string color) where T : Graphic, new()
    {
        var added = new SceneObject(color, under).Add<T>();
        added.Color = Color.Parse(color);
        var rectangle = added.Rectangle;
        rectangle.AnchorMin = rectangle.AnchorMax = rectangle.Pivot = new(0, 1);
        (rectangle.Size, rectangle.AnchoredPosition) = (place.Size, new(place.X, -place.Y));
        return added;
    }

    void AssertPixels(string colors, params ReadOnlySpan<int> at) => AssertPixels(colors, at, 50);

    void AssertPixels(string colors, int a, int b, int c, int y) => AssertPixels(colors, [a, b, c], y);

    void AssertPixels(string colors, ReadOnlySpan<int> at, int y)
    {
        using var image = canvas.ToImage(100, 100, Color.Black);
        using var pixels = SKBitmap.FromImage(image);
        var seen = new List<string>();
        foreach (int x in at)
        {
            var color = pixels.GetPixel(x, y);
            seen.Add($"#{(color.Red + 8) / 17:X}{(color.Green + 8) / 17:X}{(color.Blue + 8) / 17:X}");
        }
        Assert.Equal(colors, string.Join(' ', seen));
    }
}
