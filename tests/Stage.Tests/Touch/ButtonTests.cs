using System.Numerics;
using Stage;

public class ButtonTests : TouchTest
{
    int presses;

    Button Make(string name = "button", SceneObject? under = null)
    {
        var button = Place(name, 0, 0, 200, 100, under).Add<Button>();
        button.Pressed = () => presses++;
        return button;
    }

    [Fact]
    public void It_gives_way_while_held_and_comes_back()
    {
        var button = Make();
        button.Object.LocalScale = new(2);
        Pointers.Press(0, new(50, 50));
        Frames(20);
        Assert.Equal(2 * 0.97f, button.Object.LocalScale.X, 0.001f);
        Pointers.Release(0, new(50, 50));
        Frames(20);
        Assert.Equal(new Vector3(2), button.Object.LocalScale);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void One_that_moves_from_under_a_resting_finger_is_pressed_all_the_same()
    {
        var button = Make();
        Pointers.Press(0, new(50, 50));
        Frames(1);
        button.Rectangle.AnchoredPosition = new(0, 300);
        Pointers.Release(0, new(51, 50));
        Assert.Equal(1, presses);
    }

    [Fact]
    public void Switched_off_it_fades_and_takes_no_press()
    {
        var button = Make();
        var group = button.Add<CanvasGroup>();
        (button.DisabledAlpha, button.Interactable) = (0.5f, false);
        Finger.Tap(button);
        Assert.Equal((0.5f, 0), (group.Alpha, presses));
        button.Interactable = true;
        Assert.Equal(1, group.Alpha);
    }

    [Fact]
    public void A_button_that_sleeps_while_held_wakes_at_its_full_size()
    {
        var button = Make();
        Pointers.Press(0, new(50, 50));
        Frames(20);
        button.Object.ActiveSelf = false;
        button.Object.ActiveSelf = true;
        Pointers.Release(0, new(50, 50));
        Frames(20);
        Assert.Equal(Vector3.One, button.Object.LocalScale);
    }

    [Theory]
    [InlineData("grows under the mouse")]
    [InlineData("is made larger by a press")]
    public void What_else_sizes_it_has_the_last_word(string how)
    {
        var button = Make();
        if (how == "is made larger by a press") button.Pressed = Grow;
        else
        {
            button.Object.LocalScale = new(0.5f);
            Grow();
            Frames(3);
        }
        Pointers.Move(0, new(50, 50));
        Frames(20);
        Finger.Tap(new Vector2(50, 50));
        Frames(60);
        Pointers.Move(0, new(700, 1600));
        Frames(20);
        Assert.Equal(new Vector3(1.5f), button.Object.LocalScale);

        void Grow() => button.Object.ScaleTo(1.5f, 0.5);
    }

    [Fact]
    public void A_finger_at_its_edge_stays_on_it_but_not_on_one_that_was_covered()
    {
        var button = Make();
        Finger.Tap(new Vector2(1, 50));
        Pointers.Press(0, new(1, 50));
        Frames(20);
        Pointers.Release(0);
        Assert.Equal(2, presses);
        Pointers.Press(0, new(100, 50));
        Place("blocker", 0, 0, 750, 1624);
        Pointers.Release(0);
        Assert.Equal(2, presses);
    }

    [Fact]
    public void Groups_and_its_own_switch_make_it_deaf()
    {
        var panel = new SceneObject("panel", Root);
        var button = Make(under: panel);
        var group = panel.Add<CanvasGroup>();
        group.Interactable = false;
        Finger.Tap(button);
        group.Interactable = true;
        button.Interactable = false;
        Finger.Tap(button);
        Assert.Equal(0, presses);
        button.Interactable = true;
        Finger.Tap(button);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void Two_clicks_in_one_frame_count_once()
    {
        Make();
        for (int i = 0; i < 2; i++)
        {
            Pointers.Press(0, new(50, 50));
            Pointers.Release(0, new(50, 50));
        }
        Assert.Equal(1, presses);
    }
}
