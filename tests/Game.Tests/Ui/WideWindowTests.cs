using Hollyrest;
using Stage;

public class WideWindowTests : GameTest
{
    public WideWindowTests() : base(("Home", "<Panel/>"), ("Garden", "<Panel><With><WholeWindow/></With></Panel>"),
        ("HandingIn", "<Panel anchor='bottom stretch' height='800'><With><RisingSheet landscapeWidth='712'/></With></Panel>"))
    { }

    ScreenFrame Frame => canvas.Layers.Frame;

    void Resize(int width, int height)
    {
        canvas.Layers.Canvas.OwnSize = (width, height);
        Frames(30);
    }

    [Fact]
    public void A_screen_has_air_around_it_unless_it_shows_the_garden_itself()
    {
        canvas.Transition("Home");
        Resize(1360, 850);
        Assert.True(Frame.IsFramed);
        Assert.Equal(1218 * canvas.Layers.Canvas.Scale, canvas.TopScreen!.Rectangle!.WorldArea.Width, 1f);
        canvas.Transition("Garden");
        Frames(2);
        Assert.False(Frame.IsFramed);
        Assert.Equal(1360, canvas.TopScreen!.Rectangle!.WorldArea.Width, 1f);
        Resize(750, 1624);
        Assert.Equal(750, canvas.TopScreen!.Rectangle!.WorldArea.Width, 1f);
    }

    [Fact]
    public void The_footer_stands_beside_the_screen_where_there_is_room_and_lies_below_it_elsewhere()
    {
        var footer = Templates.Parse("<Selector style='footer'/>")!.Copy(canvas.Layers.ScreensOverlay.Object).Get<Selector>()!;
        footer.SetData(new List<string> { "feed", "nursery", "voting" });
        canvas.Transition("Home");
        Resize(1360, 850);
        var (footerArea, screen) = (footer.Rectangle.WorldArea, canvas.TopScreen!.Rectangle!.WorldArea);
        Assert.True(footerArea.XMax < screen.XMin);
        Assert.All(footer.Tabs, tab => Assert.Equal(footerArea.Center.X, tab.Rectangle.WorldArea.Center.X, 1f));
        Assert.True(footer.Tabs[0].Rectangle.WorldArea.YMin >= footer.Tabs[1].Rectangle.WorldArea.YMax - 1);

        Resize(750, 1624);
        footerArea = footer.Rectangle.WorldArea;
        Assert.Equal((0, 750), (footerArea.YMin, footerArea.Width));
        Assert.All(footer.Tabs, tab => Assert.Equal(footer.Tabs[0].Rectangle.WorldArea.Center.Y, tab.Rectangle.WorldArea.Center.Y, 1f));
    }

    [Fact]
    public void A_footer_that_comes_up_in_a_wide_window_stands_beside_the_screen_at_once()
    {
        canvas.Transition("Home");
        Resize(1360, 850);
        var footer = Templates.Parse("<Selector style='footer'/>")!.Copy(canvas.Layers.ScreensOverlay.Object);
        Assert.Equal(Frame.Rail.Object, footer.Parent);
    }

    [Fact]
    public void A_sheet_that_stands_aside_in_a_wide_window_lies_below_once_that_is_upright()
    {
        Resize(1360, 850);
        var sheet = canvas.OpenPopup("HandingIn")!.Rectangle!;
        Frames(60);
        Assert.True(sheet.WorldArea.XMin > 680);
        Resize(750, 1624);
        Assert.Equal((0, 750, 0), (sheet.WorldArea.XMin, sheet.WorldArea.Width, sheet.WorldArea.YMin));
    }
}
