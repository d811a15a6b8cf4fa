using SkiaSharp;
using Stage;

public class ShadowTests : StageTest
{
    static readonly SKColor White = SKColors.White;

    /// Draws the markup on a canvas of 200 x 100 units, and returns the colours of the given pixels.
    static SKColor[] Colors(string markup, params (int X, int Y)[] places)
    {
        var canvas = Canvas.Create();
        canvas.ReferenceSize = new(200, 100);
        Templates.Parse(markup)!.Copy(canvas.Object);
        using var picture = SKBitmap.FromImage(canvas.ToImage(200, 100, Color.White));
        return [.. places.Select(place => picture.GetPixel(place.X, place.Y))];
    }

    [Fact]
    public void Cards_side_by_side_throw_no_shadows_on_each_other()
    {
        const string card = "<Object size='80 60'><With><Box color='#FFFFFF' shadows='0 0 30 #000000'/></With></Object>";
        var colors = Colors($"<Row spacing='4' align='center' hug='none'>{card}{card}</Row>", (94, 50), (100, 50), (106, 50));
        Assert.Equal((White, White), (colors[0], colors[2]));
        Assert.True(colors[1].Red < 128, "the ground between them lies in the shadow");
    }

    [Fact]
    public void What_lies_over_a_row_throws_its_shadow_on_the_cards()
    {
        var colors = Colors("""
            <Row hug='none' stretch='true'>
              <Object size='200 100'><With><Box color='#FFFFFF' shadows='0 0 30 #000000'/></With></Object>
              <Object size='40 40' Sizing.ignored='true'><With><Box color='#FFFFFF' shadows='0 0 30 #000000'/></With></Object>
            </Row>
            """, (100, 50), (76, 50), (10, 50));
        Assert.Equal((White, White), (colors[0], colors[2]));
        Assert.True(colors[1].Red < 200);
    }

    /// Soft shadows are drawn at a lower resolution, and those of wide shapes are stretched.
    [Theory]
    [InlineData(301, 42, 0, 40)]
    [InlineData(77, 77, 38, 80)]
    [InlineData(150, 213, 30, 26)]
    public void A_soft_shadow_looks_like_the_shape_blurred_where_it_lies(int width, int height, int radius, int softness)
    {
        const int side = 400;
        var canvas = Canvas.Create();
        canvas.ReferenceSize = new(side, side);
        Templates.Parse($"<Box color='#FFFFFF' size='{width} {height}' radius='{radius}' shadows='0 0 {softness} #000000'/>")!.Copy(canvas.Object);
        using var shown = SKBitmap.FromImage(canvas.ToImage(side, side, Color.White));

        using var expected = new SKBitmap(side, side);
        using var drawing = new SKCanvas(expected);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness / 2f);
        using var paint = new SKPaint { MaskFilter = blur };
        var area = SKRect.Create((side - width) / 2f, (side - height) / 2f, width, height);
        drawing.Clear(White);
        drawing.DrawRoundRect(area, radius, radius, paint);

        area.Inflate(1, 1);
        var around = from x in Enumerable.Range(0, side) from y in Enumerable.Range(0, side) where !area.Contains(x, y) select (x, y);
        Assert.All(around, at => Assert.InRange(shown.GetPixel(at.x, at.y).Red - expected.GetPixel(at.x, at.y).Red, -8, 8));
    }

    [Fact]
    public void An_inner_shadow_darkens_only_the_edges_inside()
    {
        var colors = Colors("<Box color='#FFFFFF' size='160 80' radius='20' shadows='inner 0 0 16 #000000'/>", (100, 50), (100, 11), (100, 5), (21, 11));
        Assert.Equal((White, White, White), (colors[0], colors[2], colors[3]));
        Assert.True(colors[1].Red < 190);
    }

    [Fact]
    public void The_shadow_of_an_arch_that_is_lower_than_wide_is_as_round_as_the_arch()
    {
        var colors = Colors("<Box color='#FFFFFF' size='160 90' radius='80 80 8 8' shadows='0 0 4 #000000'/>", (40, 22), (44, 27));
        Assert.Equal(White, colors[0]);
        Assert.NotEqual(White, colors[1]);
    }
}
