using System.Numerics;

namespace Hollyrest;

public static class ScrollUtils
{
    /// Puts the content there, and lets the view coast on from there.
    public static void SetPosition(this ScrollView scroll, float position) =>
        scroll.Content.AnchoredPosition = scroll.Content.AnchoredPosition.WithElement(scroll.Vertical ? 1 : 0, position);
}
