using System.Numerics;
using Stage;

public class ControlTests : TouchTest
{
    [Fact]
    public void A_toggle_turns_at_every_press_and_shows_its_mark()
    {
        var toggle = Place("toggle", 0, 0, 100, 100).Add<Toggle>();
        toggle.Mark = Place("mark", 0, 0, 50, 50, toggle.Object);
        List<bool> told = [];
        toggle.Changed = told.Add;
        Finger.Tap(toggle);
        Assert.True(toggle.Mark.ActiveSelf);
        Finger.Tap(toggle);
        Assert.False(toggle.Mark.ActiveSelf);
        Assert.Equal([true, false], told);
    }

    [Fact]
    public void A_slider_follows_the_finger_even_inside_a_list()
    {
        var list = Place("list", 0, 0, 400, 400).Add<ScrollView>();
        var content = Place("content", 0, 0, 400, 900, list.Object);
        var slider = Place("slider", 100, 100, 200, 40, content).Add<Slider>();
        slider.Handle = Place("handle", 0, 0, 20, 20, slider.Object).Rectangle;
        List<float> told = [];
        slider.Changed = told.Add;
        Finger.Hold(new(150, 120), new(152, 120), frames: 1);
        Assert.Equal([0.25f, 0.26f], told, (a, b) => MathF.Abs(a - b) < 0.001f);
        Pointers.Move(0, new(900, 300));
        Assert.Equal(1, slider.Value);
        Assert.Equal(1, slider.Handle!.AnchorMin.X);
        Assert.Equal(300, slider.Handle.WorldArea.X);
        slider.Interactable = false;
        Pointers.Move(0, new(150, 120));
        Assert.Equal(1, slider.Value);
        Assert.False(list.IsDragging);
    }

    [Fact]
    public void An_open_list_stays_as_wide_as_it_is_when_the_window_grows()
    {
        var menu = Place("menu", 100, 500, 200, 50).Add<DropDown>();
        menu.List = Place("list", 0, -100, 200, 100, menu.Object);
        (menu.List.Rectangle!.AnchorMax, menu.List.Rectangle.Width) = (Vector2.UnitX, 200);
        menu.Row = Place("row", 0, 0, 200, 50, menu.List).Add<DropDownRow>();
        menu.Options = ["one", "two"];
        menu.Open();
        var canvas = Root.Get<Canvas>()!;
        (canvas.MatchHeight, canvas.OwnSize) = (1, (1500, 1624));
        Frames(2);
        Assert.Equal(200, menu.List.Rectangle.Width);
    }

    [Theory]
    [InlineData("elsewhere")]
    [InlineData("by Escape")]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    public void An_open_list_lies_above_everything_and_goes_home_when_it_closes(string how)
    {
        var panel = Place("panel", 100, 500, 400, 100);
        panel.LocalScale = new(1.5f);
        var menu = Place("menu", 0, 0, 200, 50, panel).Add<DropDown>();
        menu.List = Place("list", 0, -100, 200, 100, menu.Object);
        menu.Row = Place("row", 0, 0, 200, 50, menu.List).Add<DropDownRow>();
        menu.Options = ["one", "two"];
        var cover = Place("cover", 0, 300, 750, 200).Add<Listener>();
        // A double tap must not close the menu again.
        Finger.Tap(menu);
        Finger.Tap(menu);
        Frames(20);
        Assert.Equal(new Rect(100, 350, 300, 150), menu.List.Rectangle!.WorldArea);
        panel.Rectangle!.AnchoredPosition += new Vector2(10, 0);
        Loop.Step();
        Assert.Equal(new Rect(110, 350, 300, 150), menu.List.Rectangle.WorldArea);
        Pointers.Move(0, new(200, 400));
        Assert.DoesNotContain("enter", cover.Heard);

        if (how == "by Escape") Keyboard.Press(Key.Escape);
        else if (how == "elsewhere") Finger.Tap(new Vector2(700, 400));
        else if (how == "hidden") panel.ActiveSelf = false;
        else panel.Destroy();
        Loop.Step();
        Assert.False(menu.IsOpen);
        Assert.DoesNotContain("down", cover.Heard);
        Assert.Equal(how == "destroyed", menu.List.IsDestroyed);
        Assert.DoesNotContain(menu.List, Root.Children);
        if (how == "destroyed") return;
        Assert.Same(menu.Object, menu.List.Parent);
        Assert.Equal(new Rect(110, 350, 300, 150), menu.List.Rectangle.WorldArea);
        Assert.Single(menu.List.Children);
    }
}
