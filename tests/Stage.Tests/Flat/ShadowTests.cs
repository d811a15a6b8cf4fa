using SkiaSharp;
using Stage;

public class ShadowTests : StageTest
{
    static readonly SKColor White = SKColors.White;

    /// What a canvas of 200 x 100 units shows.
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
