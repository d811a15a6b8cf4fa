using System.Numerics;

namespace Hollyrest;

/// Keyboard navigation for the top screen or popup: Enter presses the default button, arrow keys switch tabs and scroll the list.
public class KeyboardControl : Component
{
    /// Content units a second while an arrow is held.
    const float ScrollSpeed = 1400;

    /// Key repeat of the arrow keys in tabs: delay before the first repeat, and interval between repeats.
    const double KeyRepeatDelay = 0.5, KeyRepeatInterval = 0.1;

    static readonly Key[] scrolling = [Key.Up, Key.Down, Key.PageUp, Key.PageDown, Key.Home, Key.End];

    (SceneObject? Answer, double Time) last;
    double nextKeyRepeatTime;

    public override void OnUpdate()
    {
        if (TextField.Focused is not null || CanvasManager.Top is not { } top) return;
        if (Keyboard.IsPressedThisFrame(Key.Enter) || Keyboard.IsPressedThisFrame(Key.KeypadEnter)) PressDefaultButton(top);
        if (IsPressedOrRepeated(Key.Left)) Turn(top, -1);
        if (IsPressedOrRepeated(Key.Right)) Turn(top, 1);
        if (!Array.Exists(scrolling, static key => Keyboard.IsDown(key) || Keyboard.IsPressedThisFrame(key))) return;
        if (top.AllBelow<ScrollView>().FirstOrDefault(static list => list.Vertical) is { } list) Scroll(list);
    }

    /// Presses the default button, or the last one if a popup has several. None is pressed if several rows of a list have one, even if only one of them is
    /// visible.
    void PressDefaultButton(SceneObject top)
    {
        var answers = top.AllBelow<DefaultButton>().Select(static one => one.Object).Where(Pointers.CanTap).ToList();
        if (answers.Count == 0 || answers.Count > 1 && top.Name != CanvasManager.Instance?.TopPopup?.Name) return;
        var answer = answers[^1];
        if (answer.Above<Container>()?.Object.AllBelow<DefaultButton>().Skip(1).Any() == true) return;
        // Double press: the second one must not hit a button that the first has just brought up.
        if (answer != last.Answer && Pointers.IsSecondTap(last.Time)) return;
        last = (answer, Loop.UnscaledNow);
        Pointers.Tap(answer);
    }

    bool IsPressedOrRepeated(Key arrow)
    {
        bool isNew = Keyboard.IsPressedThisFrame(arrow);
        if (!isNew && (!Keyboard.IsDown(arrow) || Loop.UnscaledNow < nextKeyRepeatTime)) return false;
        nextKeyRepeatTime = Loop.UnscaledNow + (isNew ? KeyRepeatDelay : KeyRepeatInterval);
        return true;
    }

    /// Switches the tab. On a screen without tabs, the arrow keys switch those of the footer.
    void Turn(SceneObject top, int step)
    {
        var tabs = top.Below<Selector>() ?? (CanvasManager.Instance?.TopPopup is null ? Object.Below<FooterLayout>()?.Selector : null);
        if (tabs is null) return;
        var open = tabs.Tabs.Where(tab => tab.Object.IsActive && !tabs.IsIndexLocked(tab.Index)).ToList();
        if (open.ElementAtOrDefault(open.FindIndex(tab => tab.Index == tabs.SelectedIndex) + step) is { } next) Pointers.Tap(next.Object);
    }

    static void Scroll(ScrollView list)
    {
        // Stops at the ends of the list: beyond them it would bounce back or trigger a pull-to-refresh.
        float at = list.Content.AnchoredPosition.Y;
        if (Keyboard.IsDown(Key.Down) && at < list.Content.Height - list.Viewport.Height - 1) list.Velocity = new Vector2(0, ScrollSpeed);
        if (Keyboard.IsDown(Key.Up) && at > 1) list.Velocity = new Vector2(0, -ScrollSpeed);
        if (Keyboard.IsPressedThisFrame(Key.PageDown)) list.Goto(list.Content.AnchoredPosition.Y + list.Viewport.Height);
        if (Keyboard.IsPressedThisFrame(Key.PageUp)) list.Goto(list.Content.AnchoredPosition.Y - list.Viewport.Height);
        if (Keyboard.IsPressedThisFrame(Key.Home)) list.ScrollToTop();
        if (Keyboard.IsPressedThisFrame(Key.End)) list.ScrollToBottom();
    }
}
