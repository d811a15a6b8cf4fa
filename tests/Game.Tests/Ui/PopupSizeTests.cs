using Hollyrest;
using Stage;

public class PopupSizeTests() : GameTest(("Question", """
    <Panel style="popup"><Object size="560 700"/></Panel>
    """), ("People", """
    <Panel style="popup" PopupSize.list="#list"><Object size="560 200"/><Object name="list" size="560 1100"/></Panel>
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
        // It comes at the size at which it stays.
        Assert.Equal(popup.Get<PopupSize>()!.Fit(), popup.LocalScale.X, 0.001f);
    }
}
