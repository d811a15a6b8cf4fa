using System.Numerics;

namespace Hollyrest;

/// Plays whatever lies on top without a mouse: Enter presses its loud button, arrows go through its tabs and its list.
public class KeyboardControl : Component
{
    /// Content units a second while an arrow is held.
    const float ScrollSpeed = 1400;

    /// Until an arrow that is held goes through the tabs by itself, and between them then.
    const double SecondsToRepeat = 0.5, SecondsBetweenTabs = 0.1;

    static readonly Key[] scrolling = [Key.Up, Key.Down, Key.PageUp, Key.PageDown, Key.Home, Key.End];

    (SceneObject? Answer, double Time) last;
    double nextTurn;

    public override void OnUpdate()
    {
        if (TextField.Focused is not null || CanvasManager.Top is not { } top) return;
        if (Keyboard.WentDown(Key.Enter) || Keyboard.WentDown(Key.KeypadEnter)) PressAnswer(top);
        if (IsDue(Key.Left)) Turn(top, -1);
        if (IsDue(Key.Right)) Turn(top, 1);
        if (!Array.Exists(scrolling, static key => Keyboard.IsDown(key) || Keyboard.WentDown(key))) return;
        if (top.AllBelow<ScrollView>().FirstOrDefault(static list => list.Vertical) is { } list) Scroll(list);
    }

    /// Of a popup's answers the last is the one that goes on. Where every card has its own, none is meant, though only one may be in sight.
    void PressAnswer(SceneObject top)
    {
        var answers = top.AllBelow<EnterKey>().Select(static one => one.Object).Where(Pointers.Reaches).ToList();
        if (answers.Count == 0 || answers.Count > 1 && top.Name != CanvasManager.Instance?.TopPopup?.Name) return;
        var answer = answers[^1];
        if (answer.Above<Container>()?.Object.AllBelow<EnterKey>().Skip(1).Any() == true) return;
        // What the first press has brought up isn't meant by a hurried second one.
        if (answer != last.Answer && Pointers.IsSecondTap(last.Time)) return;
        last = (answer, Loop.UnscaledNow);
        Pointers.Tap(answer);
    }

    bool IsDue(Key arrow)
    {
        bool isNew = Keyboard.WentDown(arrow);
        if (!isNew && (!Keyboard.IsDown(arrow) || Loop.UnscaledNow < nextTurn)) return false;
        nextTurn = Loop.UnscaledNow + (isNew ? SecondsToRepeat : SecondsBetweenTabs);
        return true;
    }

    /// A screen without tabs leaves the arrows to the footer.
    void Turn(SceneObject top, int step)
    {
        var tabs = top.Below<Selector>() ?? (CanvasManager.Instance?.TopPopup is null ? Object.Below<FooterLayout>()?.Selector : null);
        if (tabs is null) return;
        var open = tabs.Tabs.Where(tab => tab.Object.IsActive && !tabs.IsIndexLocked(tab.Index)).ToList();
        if (open.ElementAtOrDefault(open.FindIndex(tab => tab.Index == tabs.SelectedIndex) + step) is { } next) Pointers.Tap(next.Object);
    }

    static void Scroll(ScrollView list)
    {
        // Beyond its ends a list pulls back, and may load anew.
        float at = list.Content.AnchoredPosition.Y;
        if (Keyboard.IsDown(Key.Down) && at < list.Content.Height - list.Viewport.Height - 1) list.Velocity = new Vector2(0, ScrollSpeed);
        if (Keyboard.IsDown(Key.Up) && at > 1) list.Velocity = new Vector2(0, -ScrollSpeed);
        if (Keyboard.WentDown(Key.PageDown)) list.Goto(list.Content.AnchoredPosition.Y + list.Viewport.Height);
        if (Keyboard.WentDown(Key.PageUp)) list.Goto(list.Content.AnchoredPosition.Y - list.Viewport.Height);
        if (Keyboard.WentDown(Key.Home)) list.ScrollToTop();
        if (Keyboard.WentDown(Key.End)) list.ScrollToBottom();
    }
}
