namespace Hollyrest;

/// Scrolls the surrounding scroll view until its object is fully visible.
public class AutoScrollIntoView : Component
{
    ScrollView? ScrollRectParent => Object.Parent?.Above<ScrollView>();

    public void ScrollIntoView(float scrollPadding = 0) => ScrollRectParent?.ScrollRectIntoFullVerticalView(Rectangle, scrollPadding);

    public bool ObjectIsFullyVerticallyVisible(Rectangle? rect = null) => ScrollRectParent?.ObjectIsFullyVerticallyVisible(rect ?? Rectangle) ?? true;
}
