namespace Hollyrest;

/// Forwards drags across the scroll direction to another scroll view. Not needed for an enclosing one, to which scroll views forward such drags themselves.
public class MultiScrollRectHandler : Component, IBeginDrag, IDrag, IEndDrag
{
    readonly ScrollView? connectedScrollRect;
    ScrollView? scrollRect;
    bool scrollOther;

    public override void OnCreate() => scrollRect = Object.Get<ScrollView>();

    public void OnBeginDrag(PointerEvent e)
    {
        if (scrollRect is null || connectedScrollRect is null || connectedScrollRect.Object.Holds(Object)) return;
        var way = e.Position - e.PressPosition;
        float along = MathF.Abs(scrollRect.Vertical ? way.Y : way.X), across = MathF.Abs(scrollRect.Vertical ? way.X : way.Y);
        if (across <= along)
        {
            if (!scrollRect.Vertical) connectedScrollRect.Velocity = default;
            return;
        }
        scrollOther = true;
        scrollRect.Enabled = false;
        connectedScrollRect.OnBeginDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (scrollOther) connectedScrollRect!.OnDrag(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (!scrollOther) return;
        scrollOther = false;
        scrollRect!.Enabled = true;
        connectedScrollRect!.OnEndDrag(e);
    }
}
