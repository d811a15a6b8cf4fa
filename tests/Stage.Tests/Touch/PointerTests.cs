using System.Numerics;
using Stage;

public class PointerTests : TouchTest
{
    [Fact]
    public void The_last_drawn_takes_the_tap_and_hands_it_up_to_the_nearest_receiver()
    {
        var card = Place("card", 0, 0, 300, 300);
        var behind = Place("behind", 0, 0, 300, 300).Add<Listener>();
        card.SiblingIndex = 1;
        var heard = card.Add<Listener>().Heard;
        var picture = Place("picture", 50, 50, 100, 100, card);

        Finger.Tap(picture);

        Assert.Equal(["enter", "down", "up", "click 1"], heard);
        Assert.Empty(behind.Heard);
    }

    [Theory]
    [InlineData("inactive")]
    [InlineData("deaf")]
    [InlineData("let through")]
    [InlineData("let through by a group above")]
    [InlineData("shrunk to nothing")]
    public void What_cannot_be_touched_lets_the_tap_through(string why)
    {
        var behind = Place("behind", 0, 0, 300, 300).Add<Listener>();
        var layer = new SceneObject("layer", Root);
        var front = Place("front", 0, 0, 300, 300, layer);
        layer.Rectangle!.Fill();
        switch (why)
        {
            case "inactive": front.ActiveSelf = false; break;
            case "deaf": front.Get<Box>()!.ReceivesPointer = false; break;
            case "let through": front.Add<CanvasGroup>().BlocksPointer = false; break;
            case "let through by a group above": layer.Add<CanvasGroup>().BlocksPointer = false; front.Add<CanvasGroup>(); break;
            default: front.LocalScale = Vector3.Zero; break;
        }
        Finger.Tap(new Vector2(20, 20));
        Assert.Contains("click 1", behind.Heard);
    }

    [Fact]
    public void A_click_needs_down_and_up_on_the_same_object()
    {
        var (left, right) = (Place("left", 0, 0, 100, 100).Add<Listener>(), Place("right", 100, 0, 100, 100).Add<Listener>());
        Finger.Drag(new(50, 50), new(150, 50));
        Assert.Equal(["enter", "down", "exit", "up"], left.Heard);
        Assert.Equal(["enter"], right.Heard);
    }

    [Fact]
    public void What_a_tap_has_brought_is_not_meant_by_a_hurried_second_one()
    {
        var button = Place("button", 0, 0, 100, 100).Add<Button>();
        Listener? brought = null;
        button.Pressed = () => brought = Place("brought", 0, 0, 300, 300).Add<Listener>();
        Finger.Tap(button);
        Finger.Tap(button);
        Assert.DoesNotContain("click 1", brought!.Heard);
        Frames(30);
        Finger.Tap(button);
        Assert.Contains("click 1", brought.Heard);
    }

    [Fact]
    public void Quick_clicks_are_counted()
    {
        var box = Place("box", 0, 0, 100, 100).Add<Listener>();
        Finger.Tap(box);
        Finger.Tap(box);
        Frames(60);
        Finger.Tap(box);
        Assert.Equal(["click 1", "click 2", "click 1"], box.Heard.Where(word => word.StartsWith("click")));
    }

    [Fact]
    public void A_receiver_that_goes_away_in_the_middle_of_a_gesture_hears_no_more()
    {
        var box = Place("box", 0, 0, 100, 100);
        var heard = box.Add<Listener>().Heard;
        Pointers.Press(0, new(50, 50));
        box.Destroy();
        Loop.Step();
        Pointers.Move(0, new(60, 60));
        Pointers.Release(0, new(60, 60));
        Assert.Equal(["enter", "down"], heard);
        Assert.Empty(Pointers.Held);
    }

    [Fact]
    public void Fingers_press_on_their_own_and_one_that_is_refused_only_counts()
    {
        var (first, second) = (Place("first", 0, 0, 100, 100).Add<Listener>(), Place("second", 100, 0, 100, 100).Add<Listener>());
        Pointers.Press(0, new(50, 50));
        Pointers.Press(1, new(150, 50));
        Assert.Equal(2, Pointers.Held.Count);
        Pointers.Release(1, new(150, 50));
        Pointers.Admission = e => Pointers.Held.Count < 2;
        Pointers.Press(1, new(150, 50));
        Assert.Equal(2, Pointers.Held.Count);
        Pointers.Release(1, new(150, 50));
        Pointers.Release(0, new(50, 50));
        Assert.Equal(["enter", "down", "up", "click 1"], first.Heard);
        Assert.Equal(["enter", "down", "up", "click 1", "exit", "enter", "exit"], second.Heard);
    }

    [Fact]
    public void Movement_is_told_for_one_frame()
    {
        Pointers.Press(0, new(50, 50));
        Pointers.Move(0, new(60, 45));
        Loop.Step();
        Assert.Equal(new(10, -5), Pointers.Held[0].Delta);
        Loop.Step();
        Assert.Equal(Vector2.Zero, Pointers.Held[0].Delta);
    }
}
