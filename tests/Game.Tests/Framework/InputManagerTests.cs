using System.Numerics;
using Hollyrest;
using Stage;

public class InputManagerTests : StageTest
{
    readonly List<InputEvent> heard = [];

    public InputManagerTests()
    {
        Product.IsDebugBuild = true;
        new SceneObject("input").Add<InputManager>();
        foreach (var e in (InputEvent[])[InputEvent.OnBackPressed, InputEvent.OnDebugPressed]) EventManager.AddListener(e, _ => heard.Add(e));
    }

    public override void Dispose()
    {
        EventManager.Clear();
        base.Dispose();
    }

    static void MoveAll(float by)
    {
        for (int finger = 0; finger < 3; finger++) Pointers.Move(finger, new(100 * finger, by));
        Loop.Step();
    }

    [Fact]
    public void Keys_go_back_and_open_the_developers_menu()
    {
        Keyboard.Press(Key.Escape);
        Keyboard.Press(Key.F1);
        Frames(3);
        Assert.Equal([InputEvent.OnBackPressed, InputEvent.OnDebugPressed], heard);
    }

    [Fact]
    public void A_swipe_of_three_fingers_counts_once_until_all_are_lifted()
    {
        for (int finger = 0; finger < 3; finger++) Pointers.Press(finger, new(100 * finger, 0));
        MoveAll(10);
        Assert.Empty(heard);
        MoveAll(50);
        MoveAll(90);
        Assert.Equal([InputEvent.OnDebugPressed], heard);

        for (int finger = 0; finger < 3; finger++) Pointers.Release(finger);
        Frames(1);
        for (int finger = 0; finger < 3; finger++) Pointers.Press(finger, new(100 * finger, 0));
        MoveAll(50);
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void More_frames_are_drawn_while_something_scrolls()
    {
        InputManager.IsScrolling = true;
        Frames(1);
        Assert.Equal(60, Loop.TargetFrameRate);
        Frames(1);
        Assert.Equal(30, Loop.TargetFrameRate);
    }

    [Theory]
    [InlineData(10, -10, InputManager.DragDirection.Down)]
    [InlineData(10, 9, InputManager.DragDirection.Right)]
    [InlineData(-10, 9, InputManager.DragDirection.Left)]
    [InlineData(1, 9, InputManager.DragDirection.Up)]
    [InlineData(0, 0, InputManager.DragDirection.Down)]
    public void Drags_go_where_they_go_farthest(float x, float y, InputManager.DragDirection expected)
    {
        Pointers.Press(0, Vector2.Zero);
        Pointers.Move(0, new(x, y));
        Assert.Equal(expected, InputManager.GetPointerDragDirection(Pointers.Held[0]));
    }
}
