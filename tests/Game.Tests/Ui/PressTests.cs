using System.Numerics;
using Hollyrest;
using Stage;

/// Tests presses, drags and swipes on the views of a list.
public class PressTests : StageTest
{
    readonly SceneObject page, view;
    readonly LayoutPressHandler handler;
    int pressed;

    public PressTests()
    {
        page = Templates.Parse("""
            <Panel>
              <ScrollView size="600 600">
                <Object name="content" anchor="top stretch" height="2000">
                  <Image name="view" anchor="top" size="400 200">
                    <With><LayoutPressHandler/></With>
                    <Box><With><CanvasGroup alpha="0" blocksPointer="false"/><ToggleAlpha field="selectedGraphics"/></With></Box>
                  </Image>
                </Object>
              </ScrollView>
            </Panel>
            """)!.Copy(Canvas.Create().Object);
        view = page.Find("view")!;
        handler = view.Get<LayoutPressHandler>()!;
        handler.OnPressed = () => pressed++;
        Frames(2);
    }

    float Scrolled => page.Find("content")!.Rectangle!.AnchoredPosition.Y;

    [Fact]
    public void A_tap_presses_and_a_drag_scrolls_instead()
    {
        Finger.Tap(view);
        Assert.Equal(1, pressed);
        var middle = Finger.Middle(view);
        Finger.Hold(middle, middle + new Vector2(0, 150));
        Frames(40);
        Assert.Equal(1, view.LocalScale.X, 0.001);
        Pointers.Release(0);
        Assert.Equal(1, pressed);
        Assert.True(Scrolled > 50);
    }

    [Fact]
    public void Two_taps_press_twice_however_soon_the_second_comes()
    {
        Finger.Tap(view);
        Finger.Tap(view);
        Assert.Equal(2, pressed);
        // ShouldIgnoreDoubleTap ignores a second tap that would undo the first.
        handler.ShouldIgnoreDoubleTap = true;
        Finger.Tap(view);
        Assert.Equal(2, pressed);
    }

    [Fact]
    public void A_drag_that_begins_in_the_frame_of_its_press_leaves_no_shade()
    {
        var middle = Finger.Middle(view);
        Pointers.Press(0, middle);
        Pointers.Move(0, middle + new Vector2(0, 150));
        Frames(40);
        Assert.Equal(0, view.Below<CanvasGroup>()!.Alpha);
        Pointers.Release(0);
    }

    [Fact]
    public void Nothing_is_pressed_while_the_panel_moves_or_the_view_is_switched_off()
    {
        page.Get<Panel>()!.Sequence = new Sequence().AppendWait(1);
        Finger.Tap(view);
        Assert.Equal(0, pressed);
        handler.IgnoreParentPanelAnimation = true;
        Finger.Tap(view);
        Assert.Equal(1, pressed);
        handler.SetInteraction(false);
        Finger.Tap(view);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_lifted_view_is_dragged_without_its_list()
    {
        var touch = view.Get<TouchController>()!;
        int drags = 0;
        touch.Drag += _ => drags++;
        touch.FreezeParents(true);
        Finger.Drag(Finger.Middle(view), Finger.Middle(view) + new Vector2(0, 150));
        Assert.Equal(0, Scrolled);
        Assert.True(drags > 0);
    }

    [Fact]
    public void Two_fingers_reach_the_garden_only_while_neither_is_on_the_interface()
    {
        page.Add<LumbrelStandaloneInputModule>();
        var outside = new Vector2(2, 2);
        Pointers.Press(1, outside);
        Pointers.Press(2, outside + Vector2.One);
        Assert.All(Pointers.Held, static finger => Assert.Null(finger.Over));
        Pointers.Release(2);
        Pointers.Press(2, Finger.Middle(view));
        Pointers.Release(2);
        Pointers.Release(1);
        Assert.Equal(0, pressed);
    }

    [Fact]
    public void A_row_pulled_far_enough_rests_beside_its_place()
    {
        var row = view.Add<DragRect>();
        (row.Axis, row.Limit) = (DragRect.Direction.Horizontal, 0.25f);
        float home = view.LocalPosition.X;
        Finger.Drag(Finger.Middle(view), Finger.Middle(view) - new Vector2(60, 0));
        Frames(60);
        Assert.Equal(home, view.LocalPosition.X, 0.01);
        Finger.Drag(Finger.Middle(view), Finger.Middle(view) - new Vector2(160, 0));
        Frames(60);
        Assert.Equal(-100, view.LocalPosition.X, 0.01);
        Finger.Hold(Finger.Middle(view), Finger.Middle(view) + new Vector2(10, 150));
        Assert.Equal(-100, view.LocalPosition.X, 0.01);
    }

    [Fact]
    public void A_row_can_be_pulled_aside_by_a_button_on_it_and_pressed_as_well()
    {
        var row = Templates.Parse("""
            <Image size="400 100">
              <With><DragRect axis="Horizontal" limit="0.25"/><LayoutPressHandler/></With>
              <Image name="button" size="80 80"><With><LayoutPressHandler/></With></Image>
            </Image>
            """)!.Copy(view);
        var button = row.Find("button")!;
        int taps = 0;
        (row.Get<LayoutPressHandler>()!.OnPressed, button.Get<LayoutPressHandler>()!.OnPressed) = (() => pressed++, () => taps++);
        Frames(1);
        Finger.Drag(Finger.Middle(button), Finger.Middle(button) - new Vector2(160, 0));
        Frames(60);
        Assert.Equal(-100, row.LocalPosition.X, 0.01);
        Finger.Drag(Finger.Middle(button), Finger.Middle(button) + new Vector2(0, 150));
        Assert.True(Scrolled > 50);
        Frames(60);
        Finger.Tap(button);
        Assert.Equal((1, 0), (taps, pressed));
        Finger.Tap(Finger.Middle(row) - new Vector2(100, 0));
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_view_that_led_away_is_not_pressed_in_when_it_comes_back()
    {
        handler.OnPressed = () => page.ActiveSelf = false;
        Finger.Tap(view);
        page.ActiveSelf = true;
        Assert.Equal(Vector3.One, view.LocalScale);
        Pointers.Press(0, Finger.Middle(view));
        Frames(60);
        Loop.SetFocused(false);
        Frames(60);
        Assert.Equal(1, view.LocalScale.X, 0.001f);
    }

    [Fact]
    public void What_is_held_as_another_window_takes_the_focus_is_not_pressed()
    {
        view.Add<DragRect>().OnEventUp = () => pressed++;
        Pointers.Press(0, Finger.Middle(view));
        Loop.SetFocused(false);
        Pointers.Cancel(0);
        Assert.Equal(0, pressed);
        Loop.SetFocused(true);
        Finger.Tap(view);
        Assert.Equal(2, pressed);
    }

    [Fact]
    public void A_button_wide_as_its_text_is_twenty_wider()
    {
        var button = Templates.Create("GenericButton", page)!.Get<GenericButton>()!;
        button.SetData(new GenericButton.Data { Label = "Water the roses", ReSize = true });
        Assert.Equal(button.Label.PreferredWidth + 20, button.Rectangle.Width, 0.01);
        Assert.Equal(0.3f, button.Shadow!.EffectColor.A);
    }

    [Fact]
    public void A_styled_button_fits_its_text_and_does_as_it_is_told()
    {
        var button = Templates.Create("GradientButton", page)!.Get<GradientButton>()!;
        (button.FitToLabel, button.Padding, button.MinLabelSize) = (true, 12, 0);
        button.Set("Plant", null, () => pressed++);
        Assert.Equal(button.Label!.PreferredWidth + 24, button.Rectangle.Width, 0.01);
        Finger.Tap(button);
        button.Interactable = false;
        Finger.Tap(button);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_checkbox_shows_its_mark_and_tells()
    {
        var told = new List<bool>();
        var box = Templates.Create("Checkbox", page)!.Get<Checkbox>()!;
        box.OnPressedAction = told.Add;
        Finger.Tap(box);
        Assert.True(box.Object.Find("activeGraphic")!.ActiveSelf);
        Frames(2);
        Finger.Tap(box);
        Assert.Equal([true, false], told);
    }

    [Fact]
    public void A_press_is_told_as_a_fraction_of_the_rectangle()
    {
        var told = new List<Vector2>();
        view.Add<InputRect>().OnClick = told.Add;
        var area = view.Rectangle!.WorldArea;
        Finger.Tap(area.Position + area.Size * new Vector2(0.25f, 0.75f));
        Assert.Equal(0.25f, Assert.Single(told).X, 0.001f);
        Assert.Equal(0.75f, told[0].Y, 0.001f);
    }
}
