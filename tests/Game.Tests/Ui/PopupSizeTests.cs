using Hollyrest;
using Stage;

public class PopupSizeTests() : GameTest(("Question", """
    <Panel style="popup"><Object size="560 700"/></Panel>
    """), ("People", """
    <Panel style="popup" PopupSize.list="#list"><Object size="560 200"/><Object name="list" size="560 1100"/></Panel>
    """), ("Settings", """
    <Panel style="sheet" height="1500" PopupSize.lowest="900"><Object Sizing.flexible="1"/></Panel>
    """), ("Facts", """
    <Panel style="sheet">
      <Label text="All there is to know about an item, in more words than have room beside each other" size="60"/>
      <Object height="1000"/>
    </Panel>
    """), ("Scene", """
    <Panel style="vista"/>
    """), ("Stall", """
    <Panel anchor="top" size="726 1440" margin="0 170 0 0">
      <With><PopupSize lowest="860" maxHeightShare="0.87" maxWidthShare="0.97" overhangHeight="86"/></With>
      <Object anchor="top right" size="88 88" margin="0 -86 20 0"/>
    </Panel>
    """))
{
    readonly (int, int) before = (Machine.ScreenWidth, Machine.ScreenHeight);

    public override void Dispose()
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = before;
        base.Dispose();
    }

    [Theory]
    [InlineData("Question", 480, 640, 0.85f)]
    [InlineData("People", 480, 640, 0.85f)]
    [InlineData("Question", 750, 1624, 0.85f)]
    [InlineData("Question", 1600, 900, 0.2f)]
    public void In_a_small_window_a_popup_takes_the_room_that_there_is(string name, int width, int height, float least)
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = (width, height);
        Frames(2);
        var popup = canvas.OpenPopup(name)!;
        Frames(60);
        var area = popup.Rectangle!.WorldArea;
        Assert.InRange(area.Width / width, least, 0.91f);
        Assert.InRange(area.Height / height, 0, 0.91f);
        // The popup has opened at its final scale.
        Assert.Equal(popup.Get<PopupSize>()!.Fit(), popup.LocalScale.X, 0.001f);
    }

    /// A sheet is enlarged in a small window, so that its text is as large as on a screen.
    [Theory]
    [InlineData("Settings", 480, 640, 1.3f, 1.5f)]
    [InlineData("Facts", 480, 640, 1.05f, 1.5f)]
    [InlineData("Settings", 1600, 900, 1, 1)]
    [InlineData("Settings", 750, 1624, 1, 1)]
    public void A_sheet_stays_as_wide_as_a_screen_and_grows_in_a_small_window(string name, int width, int height, float least, float most)
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = (width, height);
        Frames(2);
        var sheet = canvas.OpenPopup(name)!;
        Frames(60);
        var area = sheet.Rectangle!.WorldArea;
        Assert.InRange(sheet.LocalScale.X, least, most);
        Assert.Equal(Math.Min(width, CanvasLayers.MaxScreenWidth * canvas.Layers.Canvas.Scale), area.Width, 1f);
        Assert.InRange(area.Height / height, 0.5f, 0.93f);
        Assert.Equal(0, area.YMin, 1f);
        Frames(5);
        Assert.Equal(area, sheet.Rectangle.WorldArea);
    }

    [Theory]
    [InlineData(1600, 900, true)]
    [InlineData(750, 1624, false)]
    [InlineData(480, 640, false)]
    public void One_as_high_as_the_window_has_air_around_it_where_screens_have(int width, int height, bool hasAir)
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = (width, height);
        Frames(2);
        var scene = canvas.OpenPopup("Scene")!;
        Frames(60);
        Assert.Equal((hasAir, hasAir), (scene.Rectangle!.WorldArea.YMin > 5, scene.Get<Mask>()!.Radius.Largest > 0));
        (Machine.ScreenWidth, Machine.ScreenHeight) = (650, 1400);
        Frames(2);
        Assert.Equal((0, 0), (scene.Rectangle.WorldArea.YMin, scene.Get<Mask>()!.Radius.Largest));
    }

    [Theory]
    [InlineData(480, 640, 0.9f)]
    [InlineData(750, 1624, 0.9f)]
    [InlineData(1600, 900, 0.2f)]
    public void What_stands_out_above_one_stays_in_the_window(int width, int height, float least)
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = (width, height);
        Frames(2);
        var stall = canvas.OpenPopup("Stall")!;
        Frames(60);
        Assert.InRange(stall.Rectangle!.WorldArea.Width / width, least, 1);
        Assert.InRange(stall.Children[0].Rectangle!.WorldArea.YMax, 0, height - 5);
        Assert.InRange(stall.Rectangle.WorldArea.YMin, 5, height);
    }

    [Fact]
    public void A_sheet_that_became_lower_is_whole_again_in_a_larger_window()
    {
        (Machine.ScreenWidth, Machine.ScreenHeight) = (480, 640);
        Frames(2);
        var sheet = canvas.OpenPopup("Settings")!;
        Frames(60);
        Assert.InRange(sheet.Rectangle!.Height, 900, 1200);
        canvas.CloseCurrentPopup();
        Frames(60);
        (Machine.ScreenWidth, Machine.ScreenHeight) = (750, 1624);
        Frames(2);
        Assert.Equal((1, 1500), Measure());
        Assert.Equal((1, 1500), Measure());

        (float, float) Measure()
        {
            sheet = canvas.OpenPopup("Settings")!;
            Frames(60);
            var seen = (sheet.LocalScale.X, sheet.Rectangle!.Height);
            canvas.CloseCurrentPopup();
            Frames(60);
            return seen;
        }
    }
}
