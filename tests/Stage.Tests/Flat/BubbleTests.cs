using Stage;

public class BubbleTests : StageTest
{
    [Theory]
    [InlineData(375, 60, true)]
    [InlineData(375, 1560, false)]
    [InlineData(20, 700, true)]
    [InlineData(740, 900, false)]
    // A bubble that is a child of its target may use the whole window, too.
    [InlineData(20, 700, true, true)]
    public void A_bubble_stands_where_there_is_room_and_points_at_its_target(int x, int y, bool isAbove, bool isPartOfTarget = false)
    {
        var canvas = Canvas.Create();
        canvas.OwnSize = (750, 1624);
        var target = new SceneObject("target", canvas.Object).Add<Image>();
        (target.Rectangle.Size, target.Object.Position) = (new(80, 80), new(x, y, 0));
        var bubble = new SceneObject("bubble", isPartOfTarget ? target.Object : canvas.Object).Add<Bubble>();
        (bubble.Rectangle.Size, bubble.Rectangle.Pivot) = (new(500, 160), new(0.5f, 1));
        bubble.PointAt(target);

        var (area, there) = (bubble.Rectangle.WorldArea, target.Rectangle.WorldArea);
        Assert.True(area.XMin > 0 && area.XMax < 750 && area.YMin > 0 && area.YMax < 1624, $"{area} is out of sight");
        Assert.True(isAbove ? area.YMin > there.YMax : area.YMax < there.YMin, $"{area} at {there}");
        var tip = System.Numerics.Vector3.Transform(new(bubble.Tip, 0), bubble.Object.ToWorld);
        Assert.Equal((x, isAbove ? there.YMax : there.YMin), (tip.X, tip.Y));
    }

    [Theory]
    [InlineData(60, 1500, 1)]
    [InlineData(700, 40, -1)]
    [InlineData(360, 700, -1, 240)]
    public void A_bubble_beside_its_target_leaves_free_what_stands_above_and_below(int x, int y, int side, int width = 500)
    {
        var canvas = Canvas.Create();
        canvas.OwnSize = (750, 1624);
        var target = new SceneObject("target", canvas.Object).Add<Image>();
        (target.Rectangle.Size, target.Object.Position) = (new(80, 80), new(x, y, 0));
        var bubble = new SceneObject("bubble", canvas.Object).Add<Bubble>();
        (bubble.Rectangle.Size, bubble.Rectangle.Pivot) = (new(width, 160), new(0.5f, 1));
        bubble.PointAt(target, isBeside: true);

        var (area, there) = (bubble.Rectangle.WorldArea, target.Rectangle.WorldArea);
        Assert.True(area.YMin > 0 && area.YMax < 1624 && (side > 0 ? area.XMin > there.XMax : area.XMax < there.XMin), $"{area} at {there}");
        var tip = System.Numerics.Vector3.Transform(new(bubble.Tip, 0), bubble.Object.ToWorld);
        Assert.Equal((side > 0 ? there.XMax : there.XMin, y), (tip.X, tip.Y));
    }
}
