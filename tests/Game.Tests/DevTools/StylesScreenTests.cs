using Hollyrest;
using Stage;

public class StylesScreenTests : GameTest
{
    [Fact]
    public void A_small_screen_opens_in_full_even_where_it_has_buttons()
    {
        canvas.Transition("StylesScreen", "Screens");
        Frames(60);
        var small = canvas.TopScreen!.AllBelow<Button>().Where(static button => button.Object.Below<Panel>() is not null).ToList();
        Assert.Equal(3, small.Count);
        foreach (var button in small.SelectMany(static one => one.Object.AllBelow<Button>()).ToList())
        {
            Finger.Tap(button.Object);
            Frames(60);
            Assert.Equal(1, canvas.PopupCount);
            canvas.ClearPopupStack();
            Frames(60);
        }
    }
}
