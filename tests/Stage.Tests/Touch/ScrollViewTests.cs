using System.Numerics;
using Stage;

public class ScrollViewTests : TouchTest
{
    /// A view of 400 x 400 at this place, its content anchored to the upper left corner.
    ScrollView Make(float x, float y, Vector2 content, bool horizontal = false, SceneObject? under = null)
    {
        var view = Place(horizontal ? "carousel" : "list", x, y, 400, 400, under).Add<ScrollView>();
        var inside = Place("content", 0, 0, content.X, content.Y, view.Object).Rectangle!;
        (inside.AnchorMin, inside.AnchorMax, inside.Pivot, inside.AnchoredPosition) = (new(0, 1), new(0, 1), new(0, 1), Vector2.Zero);
        (view.Vertical, view.Horizontal) = (!horizontal, horizontal);
        return view;
    }

    static float Scrolled(ScrollView view) => view.Content.AnchoredPosition.Y;

    [Fact]
    public void The_content_follows_the_finger_and_coasts_on_to_a_rest()
    {
        var list = Make(0, 0, new(400, 4000));
        Finger.Hold(new(200, 100), new(200, 300));
        Assert.Equal(180, Scrolled(list), 0.01f);
        Assert.True(list.IsDragging);
        Pointers.Release(0, new(200, 300));
        Assert.InRange(list.Velocity.Y, 600, 1300);
        Frames(600);
        Assert.InRange(Scrolled(list), 400, 900);
        Assert.Equal(Vector2.Zero, list.Velocity);
    }

    [Fact]
    public void A_finger_that_rests_before_it_lifts_leaves_no_momentum()
    {
        var list = Make(0, 0, new(400, 4000));
        Finger.Hold(new(200, 100), new(200, 300));
        Frames(60);
        Pointers.Release(0, new(200, 300));
        Frames(60);
        Assert.Equal(180, Scrolled(list), 0.5f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Beyond_its_ends_it_gives_less_and_springs_back(bool elastic)
    {
        var list = Make(0, 0, new(400, 1000));
        list.Elastic = elastic;
        Finger.Hold(new(200, 300), new(200, 100));
        if (elastic) Assert.InRange(Scrolled(list), -150, -50);
        else Assert.Equal(0, Scrolled(list));
        Pointers.Release(0, new(200, 100));
        Frames(90);
        Assert.Equal(0, Scrolled(list), 0.01f);
        list.Velocity = new(0, 9000);
        Frames(180);
        Assert.Equal(600, Scrolled(list), 0.01f);
    }

    [Fact]
    public void Caught_on_its_way_back_it_does_not_leap()
    {
        var list = Make(0, 0, new(400, 1000));
        Finger.Drag(new(200, 390), new(200, 90));
        float at = Scrolled(list);
        Assert.InRange(at, -150, -50);
        Pointers.Press(0, new(200, 300));
        Pointers.Move(0, new(200, 289));
        Pointers.Move(0, new(200, 288));
        Assert.Equal(at, Scrolled(list), 2f);
    }

    [Fact]
    public void Content_may_be_set_anywhere_until_the_frame_ends()
    {
        var list = Make(0, 0, new(400, 1000));
        list.Elastic = false;
        list.Content.AnchoredPosition = new(0, 5000);
        Assert.Equal(5000, Scrolled(list));
        Loop.Step();
        Assert.Equal(600, Scrolled(list));
    }

    [Fact]
    public void The_normalized_position_is_1_at_the_top_and_at_the_left_0()
    {
        var (list, row) = (Make(0, 0, new(400, 1000)), Make(0, 500, new(1400, 400), horizontal: true));
        Assert.Equal(1, list.NormalizedPosition.Y);
        Assert.Equal(0, row.NormalizedPosition.X);
        list.NormalizedPosition = new(0, 0.25f);
        row.NormalizedPosition = new(1, 1);
        Assert.Equal(450, Scrolled(list), 0.01f);
        Assert.Equal(-1000, row.Content.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void It_tells_once_a_frame_that_it_moved()
    {
        var list = Make(0, 0, new(400, 1000));
        Loop.Step();
        List<Vector2> told = [];
        list.Moved = told.Add;
        Frames(5);
        list.Content.AnchoredPosition = new(0, 100);
        list.Content.AnchoredPosition = new(0, 300);
        Frames(5);
        Assert.Equal([new(0, 0.5f)], told);
    }

    [Fact]
    public void A_drag_takes_the_press_from_a_row_and_a_tap_does_not_scroll()
    {
        var list = Make(0, 0, new(400, 4000));
        var row = Place("row", 0, 3600, 400, 400, list.Content.Object).Add<Listener>();
        Finger.Tap(row);
        Assert.Contains("click 1", row.Heard);
        row.Heard.Clear();
        Finger.Drag(new(200, 100), new(200, 300));
        Assert.Equal(["down", "up"], row.Heard.Where(word => word is "down" or "up" or "click 1"));
    }

    [Fact]
    public void A_touch_on_a_fast_list_only_stops_it()
    {
        var list = Make(0, 0, new(400, 40000));
        var row = Place("row", 0, 0, 400, 40000, list.Content.Object).Add<Listener>();
        list.Velocity = new(0, 3000);
        Loop.Step();
        float at = Scrolled(list);
        Finger.Tap(new Vector2(200, 200));
        Frames(10);
        Assert.Equal(at, Scrolled(list));
        Assert.DoesNotContain("click 1", row.Heard);
        Finger.Tap(new Vector2(200, 200));
        Assert.Contains("click 1", row.Heard);
    }

    [Theory]
    [InlineData(300, 20, true)]
    [InlineData(20, 300, false)]
    public void A_row_in_a_list_takes_the_drags_along_it_and_passes_on_the_others(float x, float y, bool sideways)
    {
        var list = Make(0, 0, new(400, 4000));
        var row = Make(0, 3600, new(2000, 400), horizontal: true, under: list.Content.Object);
        Finger.Hold(new(390, 50), new(390 - x, 50 + y));
        Assert.Equal(sideways, row.Content.AnchoredPosition.X < -200);
        Assert.Equal(!sideways, Scrolled(list) > 200);
        Pointers.Release(0, new(390 - x, 50 + y));
        Assert.False(list.IsDragging || row.IsDragging);
    }

    [Fact]
    public void The_wheel_scrolls_by_steps_and_stops_at_the_ends()
    {
        var list = Make(0, 0, new(400, 1000));
        Pointers.Turn(new(200, 200), new(0, -1));
        Loop.Step();
        Pointers.Turn(new(200, 200), new(0, -1));
        Loop.Step();
        Assert.True(list.Velocity.Y > 0);
        Frames(60);
        Assert.Equal(2 * list.WheelStep, Scrolled(list), 0.01f);
        Pointers.Turn(new(200, 200), new(0, 5));
        Frames(60);
        Assert.Equal(0, Scrolled(list), 0.01f);
    }

    [Fact]
    public void The_wheel_turns_what_has_opened_under_a_resting_mouse()
    {
        var list = Make(0, 0, new(400, 1000));
        Finger.Tap(new Vector2(200, 200));
        var popup = Make(0, 0, new(400, 1000));
        Pointers.Turn(new(200, 200), new(0, -1));
        Frames(60);
        Assert.Equal(0, Scrolled(list));
        Assert.Equal(popup.WheelStep, Scrolled(popup), 0.01f);
    }

    [Fact]
    public void Switched_off_in_the_middle_of_a_drag_it_lets_go()
    {
        var list = Make(0, 0, new(400, 4000));
        Finger.Hold(new(200, 100), new(200, 300));
        list.Enabled = false;
        Pointers.Move(0, new(200, 350));
        list.Enabled = true;
        Pointers.Move(0, new(200, 390));
        Assert.Equal(180, Scrolled(list), 0.01f);
        Pointers.Release(0, new(200, 390));
    }

    /// Passes vertical drags on to the scroll view around its own, and disables its own meanwhile.
    sealed class Passer : Component, IBeginDrag, IDrag, IEndDrag
    {
        ScrollView Around => Object.Parent!.Above<ScrollView>()!;
        bool passing;

        public void OnBeginDrag(PointerEvent e)
        {
            var way = Vector2.Abs(e.Position - e.PressPosition);
            if (way.Y <= way.X) return;
            passing = true;
            Get<ScrollView>()!.Enabled = false;
            Around.OnBeginDrag(e);
        }

        public void OnDrag(PointerEvent e)
        {
            if (passing) Around.OnDrag(e);
        }

        public void OnEndDrag(PointerEvent e)
        {
            if (!passing) return;
            passing = false;
            Get<ScrollView>()!.Enabled = true;
            Around.OnEndDrag(e);
        }
    }

    [Fact]
    public void A_drag_can_be_handed_on_by_hand()
    {
        var list = Make(0, 0, new(400, 4000));
        var view = Make(0, 3600, new(2000, 400), horizontal: true, under: list.Content.Object);
        view.Add<Passer>();
        Finger.Hold(new(200, 50), new(210, 250));
        Assert.Equal(180, Scrolled(list), 0.01f);
        Pointers.Release(0);
        Assert.True(view.Enabled);
        Assert.False(list.IsDragging);
        Assert.True(list.Velocity.Y > 0);
    }

    [Fact]
    public void A_list_whose_row_is_destroyed_under_the_finger_lets_go_with_it()
    {
        var list = Make(0, 0, new(400, 4000));
        var row = Make(0, 3600, new(2000, 400), horizontal: true, under: list.Content.Object);
        Finger.Hold(new(200, 50), new(200, 150));
        Assert.True(list.IsDragging);
        row.Object.Destroy();
        Pointers.Release(0);
        Loop.Step();
        Assert.False(list.IsDragging);
    }

    [Fact]
    public void A_second_finger_does_not_pull_the_list_away_from_the_first()
    {
        var list = Make(0, 0, new(400, 4000));
        Finger.Hold(new(200, 100), new(200, 200));
        Finger.Hold(new(100, 100), new(100, 390), finger: 1);
        Assert.Equal(90, Scrolled(list), 0.01f);
        Pointers.Release(1);
        Pointers.Move(0, new(200, 210));
        Assert.Equal(100, Scrolled(list), 0.01f);
    }

    [Fact]
    public void Entries_that_come_in_before_the_others_do_not_take_them_from_the_finger()
    {
        var list = Make(0, 0, new(400, 4000));
        Finger.Hold(new(200, 100), new(200, 200));
        list.Content.AnchoredPosition += new Vector2(0, 1000);
        Frames(1);
        Pointers.Move(0, new(200, 210));
        Frames(1);
        Assert.Equal(1100, Scrolled(list), 0.01f);
        Pointers.Release(0);
        Assert.InRange(list.Velocity.Y, 0, 1000);
    }

    [Fact]
    public void A_touch_on_a_row_stops_the_list_around_it_too()
    {
        var list = Make(0, 0, new(400, 40000));
        Make(0, 39000, new(2000, 400), horizontal: true, under: list.Content.Object);
        list.Content.AnchoredPosition = new(0, 600);
        list.Velocity = new(0, 100);
        Finger.Tap(new Vector2(200, 300));
        Assert.Equal(Vector2.Zero, list.Velocity);
    }

    [Fact]
    public void Scrolling_allocates_nothing()
    {
        var list = Make(0, 0, new(400, 4000));
        Finger.Drag(new(200, 100), new(200, 300));
        list.Velocity = new(0, 2000);
        Frames(3);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(30);
        Pointers.Press(0, new(200, 200));
        for (int i = 0; i < 30; i++)
        {
            Pointers.Move(0, new(200, 200 + 3 * i));
            Loop.Step();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
