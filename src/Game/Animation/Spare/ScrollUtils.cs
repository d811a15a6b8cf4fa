using System.Numerics;

namespace Hollyrest;

public static class ScrollUtils
{
    /// Sets the position of the content and keeps its velocity, so that the view goes on scrolling from there.
    public static void SetPosition(this ScrollView scroll, float position) =>
        scroll.Content.AnchoredPosition = scroll.Content.AnchoredPosition.WithElement(scroll.Vertical ? 1 : 0, position);
}
