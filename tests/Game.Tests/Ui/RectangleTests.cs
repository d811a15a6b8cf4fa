using System.Numerics;
using Hollyrest;
using Stage;
using Tollmere.UI;

public class RectangleTests : StageTest
{
    readonly Canvas canvas;

    public RectangleTests() => canvas = Canvas.Create();

    SceneObject Make(string markup) => Templates.Parse(markup)!.Copy(canvas.Object);

    /// Distance of the left and upper edge from those of the parent, then width and height.
    static string Place(SceneObject item)
    {
        var place = RectTransformUtilities.GetRelativePosition(item.Parent!.Rectangle!, item.Rectangle!);
        return FormattableString.Invariant($"{place.X:0.##} {0 - place.Y:0.##} {item.Rectangle!.Width:0.##} {item.Rectangle.Height:0.##}");
    }

    [Theory]
    [InlineData("anchor='top left' position='10 -20'")]
    [InlineData("anchor='0.2 0.3 0.8 0.9' pivot='1 0.3'")]
    [InlineData("anchor='bottom right' pivot='0.3 0.8' scale='1'")]
    public void A_place_read_and_set_again_is_the_same(string attributes)
    {
        var parent = Make($"<Object size='600 400' position='30 -70' pivot='0.1 0.9'><Image name='child' size='100 50' {attributes}/></Object>");
        var child = parent.Find("child")!;
        var (before, place) = (child.Rectangle!.WorldArea, RectTransformUtilities.GetRelativePosition(parent.Rectangle!, child.Rectangle));
        RectTransformUtilities.SetRelativePosition(parent.Rectangle!, child.Rectangle, place);
        Assert.Equal(before, child.Rectangle.WorldArea);
        // Positions relative to the canvas, which isn't the direct parent, have the same difference.
        Assert.Equal(place, PlaceOf(child) - PlaceOf(parent));

        Vector2 PlaceOf(SceneObject one) => RectTransformUtilities.GetRelativePosition(canvas.Object.Rectangle!, one.Rectangle!);
    }

    [Theory]
    [InlineData("Align", "vertical", "8 8 50 10, 8 23 50 20, 8 48 50 30")]
    [InlineData("Grow", "vertical", "8 8 50 10, 8 23 50 20, 8 48 50 30 of 86")]
    [InlineData("ExpandAll", "vertical", "8 8 50 91.33, 8 104.33 50 91.33, 8 200.67 50 91.33")]
    [InlineData("SetAll", "vertical", "8 8 50 10, 8 23 50 234, 8 262 50 30")]
    [InlineData("ExpandLast", "vertical", "8 0 50 10, 8 15 50 20, 8 40 50 260")]
    [InlineData("ExpandSpace", "vertical", "8 8 50 10, 8 130 50 20, 8 262 50 30")]
    [InlineData("Align", "horizontal", "8 8 50 10, 63 8 50 20, 118 8 50 30")]
    public void Children_are_lined_up(string strategy, string axis, string expected)
    {
        var box = Make($"""
            <SimpleContainer strategy="{strategy}" axis="{axis}" size="300 300">
              <Image anchor="top left" size="50 10" position="8 -8"/>
              <Image field="expand" anchor="top left" size="50 20" position="8 -8"/>
              <Image anchor="top left" size="50 500" active="false"/>
              <Image anchor="top left" size="50 30" position="8 -8"/>
              <Image field="ignore" anchor="top left" size="50 500"/>
            </SimpleContainer>
            """).Get<SimpleContainer>()!;
        box.Options = new(5, 5, 8, 8);
        box.Refresh();
        string found = string.Join(", ", box.Children.Select(static child => Place(child.Object)));
        Assert.Equal(expected, box.Rectangle.Height == 300 ? found : $"{found} of {box.Rectangle.Height}");
    }

    [Fact]
    public void Inner_containers_have_their_size_before_outer_ones_use_it()
    {
        var outer = Make("""
            <SimpleContainer strategy="Grow" axis="vertical" size="100 10">
              <SimpleContainer strategy="Grow" axis="vertical" size="100 10"><Image size="100 70"/><Image size="100 80"/></SimpleContainer>
              <Image size="100 50"/>
            </SimpleContainer>
            """);
        SimpleContainer.Refresh(outer);
        Assert.Equal(200, outer.Rectangle!.Height);
    }

    [Fact]
    public void A_block_of_children_moves_to_the_middle()
    {
        var box = Make("<SimpleContainer axis='vertical' center='true' size='100 300'><Image size='50 50'/><Image size='50 50'/></SimpleContainer>")
            .Get<SimpleContainer>()!;
        box.Options = new(0, 10, 0, 0);
        box.Refresh();
        Assert.Equal(["25 95 50 50", "25 155 50 50"], box.Children.Select(static child => Place(child.Object)));
    }

    [Fact]
    public void Rectangles_keep_within_others()
    {
        var bounds = Make("<Image size='400 400'/>").Rectangle!;
        var inner = Make("<Image size='100 100' position='260 -300'/>").Rectangle!;
        var large = Make("<Image size='500 100'/>").Rectangle!;
        Assert.False(RectTransformUtilities.FullyContains(bounds, inner));
        RectTransformUtilities.MoveInside(bounds, inner);
        Assert.Equal(new(150, -150), inner.AnchoredPosition);
        Assert.True(RectTransformUtilities.FullyContains(bounds, inner));
        RectTransformUtilities.MoveInside(bounds, large);
        Assert.Equal(bounds.WorldArea.XMin, large.WorldArea.XMin);
        RectTransformUtilities.AlignWithRectCorner(inner, bounds, 7, new(5, 0));
        Assert.Equal(bounds.WorldCorners.LowerRight + new Vector2(5, 0), inner.WorldCorners.LowerRight);
    }

    [Fact]
    public void A_grid_finds_its_columns_and_its_rows()
    {
        var item = Templates.Parse("<Layout size='200 150'/>")!.Get<Layout>()!;
        var grid = LayoutUtils.SetGridWithDynamicSpacing(item, 500, new(20, 20, 0, 7));
        Assert.Equal((2, new Vector2(10, 20)), (grid.Columns, grid.Options.Spacing));
        Assert.Equal(45, grid.Options.Padding.X, 0.01f);
    }

    [Fact]
    public void A_follower_keeps_within_its_limits()
    {
        var page = Make("""
            <Object>
              <Image name='leader' size='50 50'/>
              <SizeMatcher size='10 10' toMatch='#leader' matchWidth='true' widthPadding='20' minWidth='100' maxWidth='200'>
                <With><Sizing/></With>
              </SizeMatcher>
            </Object>
            """);
        var (leader, follower) = (page.Find("leader")!.Rectangle!, page.Find("SizeMatcher")!.Rectangle!);
        foreach (var (width, expected) in new[] { (50, 100), (150, 170), (300, 200) })
        {
            leader.Width = width;
            Loop.Step();
            Assert.Equal(expected, follower.Width);
        }
    }

    [Fact]
    public void Circles_are_pushed_apart_and_stay_inside()
    {
        var separator = Make("""
            <RectSeparator bounds="#bounds"><Object name="bounds" size="600 300">
              <Shape size="40 40" position="0 0"/><Shape size="40 40" position="30 0"/>
              <Shape size="40 40" position="20 10" weight="0"/><Shape size="40 40" position="280 0"/>
            </Object></RectSeparator>
            """).Get<RectSeparator>()!;
        separator.Shapes.AddRange(separator.Object.AllBelow<Shape>());
        var still = separator.Shapes[2].Rectangle.LocalPosition;
        Assert.False(separator.MoveRectStep());
        separator.Separate();
        Assert.True(separator.MoveRectStep());
        Assert.Equal(still, separator.Shapes[2].Rectangle.LocalPosition);
        foreach (var a in separator.Shapes)
            foreach (var b in separator.Shapes)
                if (a != b) Assert.True(Vector2.Distance(a.Rectangle.LocalPosition, b.Rectangle.LocalPosition) >= 49.9f);
        Assert.True(separator.Shapes[3].Rectangle.LocalPosition.X <= 270);
    }
}
