namespace Hollyrest;

/// Reports when a finger has rested on the object for a moment. Its release then doesn't count as a click.
public class LongPress : Component, IPointerDown, IPointerUp
{
    const double Seconds = 0.45;

    PointerEvent? finger;
    double since;

    public Action? Held { get; set; }

    public void OnPointerDown(PointerEvent e) => (finger, since) = (e, Loop.UnscaledNow);
    public void OnPointerUp(PointerEvent e) => finger = null;
    public override void OnDisable() => finger = null;

    public override void OnUpdate()
    {
        if (finger is not { IsDown: true, IsDragging: false } resting || Loop.UnscaledNow - since < Seconds) return;
        finger = null;
        // LayoutPressHandler would take the release for a tap.
        Object.Get<LayoutPressHandler>()?.Clear();
        Pointers.Cancel(resting.Id);
        Held?.Invoke();
    }
}
