using Hollyrest;
using Stage;

public class PressedTests : StageTest
{
    readonly Canvas canvas;
    int clicks;

    public PressedTests() => canvas = Canvas.Create();

    Button Make(string markup = "<Button style='loud' text='Save' size='400 104'/>")
    {
        var button = Templates.Parse(markup)!.Copy(canvas.Object).Get<Button>()!;
        button.Pressed = () => clicks++;
        return button;
    }

    [Fact]
    public void A_button_takes_no_press_while_it_is_busy_and_is_itself_again_afterwards_even_after_a_failure()
    {
        var button = Make();
        Frames(1);
        int parts = button.Object.Children.Count;
        var work = new TaskCompletionSource();
        var busy = Busy.While(button, work.Task);
        Frames(2);
        Finger.Tap(button);
        Assert.Equal(0, clicks);
        work.SetException(new IOException("no connection"));
        Frames(2);
        Assert.IsType<IOException>(busy.Exception?.InnerException);
        // Waits, so that the next tap isn't ignored as a double tap.
        Frames(30);
        Finger.Tap(button);
        Assert.Equal((1, parts), (clicks, button.Object.Children.Count));
    }

    [Fact]
    public void A_press_that_was_held_is_no_click()
    {
        var button = Make("<Button style='loud' text='Save' size='400 104'><With><LongPress/></With></Button>");
        int held = 0;
        button.Object.Get<LongPress>()!.Held = () => held++;
        var place = button.Rectangle.WorldArea.Center;

        Pointers.Press(0, place);
        Frames(10);
        Pointers.Release(0);
        Assert.Equal((1, 0), (clicks, held));

        Pointers.Press(0, place);
        Frames(40);
        Pointers.Release(0);
        Frames(40);
        Assert.Equal((1, 1), (clicks, held));

        Pointers.Press(0, place);
        Pointers.Release(0);
        Assert.Equal((2, 1), (clicks, held));
    }
}
