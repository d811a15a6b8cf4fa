using Hollyrest;
using Stage;

public class ResizingTests : GameTest
{
    [Theory]
    [InlineData(1920, 1080, 1218)]
    [InlineData(1000, 1000, 1218)]
    [InlineData(750, 1624, 750)]
    public void A_screen_fits_the_window_again_once_that_rests(int width, int height, float expected)
    {
        canvas.Transition("ListPage");
        Frames(3);
        var (list, tabs) = (canvas.TopScreen!.Below<Container>()!, canvas.TopScreen!.Below<Selector>()!);
        Finger.Tap(tabs.Tabs[2]);
        Frames(60);
        canvas.Layers.Canvas.OwnSize = (width, height);
        Frames(30);
        Assert.Equal(expected, canvas.TopScreen!.Rectangle!.Width, 0.5f);
        Assert.Equal(expected, list.GetRect(list.Headers[0]).Width, 0.5f);
        Assert.Equal(2, tabs.SelectedIndex);
        Assert.Equal(tabs.Tabs[2].Object.Position.X, tabs.Object.Find("indicator")!.Position.X, 0.5f);
    }
}
