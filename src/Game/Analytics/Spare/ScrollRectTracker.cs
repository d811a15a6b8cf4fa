using System.Numerics;

namespace Hollyrest;

/// Reports each section of a scroll view to analytics when the player first sees it.
public class ScrollRectTracker : Component
{
    /// A section counts as seen if it covers this share of the viewport, or if this share of it is visible.
    const float Seen = 0.5f;

    readonly List<string> trackingKeys = [];
    readonly List<Rect> rects = [];
    readonly HashSet<int> visitedRects = [];
    readonly UIAnalytics analytics = null!;
    readonly ScrollView scrollRect = null!;

    float start;

    public Vector2 ViewSize => scrollRect.Viewport.Size;
    public Rect ViewRect => new(RectTransformUtilities.GetRelativePosition(scrollRect.Viewport, scrollRect.Content), ViewSize);

    /// Adds a section that begins at the end of the previous one.
    public void AddSection(string key, float end)
    {
        trackingKeys.Add(key);
        rects.Add(new(0, start, ViewSize.X, end - start));
        start = end;
    }

    public bool Overlaps(int index) => (scrollRect.Vertical ? ViewRect : ViewRect with { X = -ViewRect.X }).Overlaps(rects[index]);

    public override void OnUpdate()
    {
        if (visitedRects.Count == rects.Count) return;
        var view = ViewRect;
        for (int i = 0; i < rects.Count; i++)
            if (RectTransformUtilities.PercentOverlap(view, rects[i]) > Seen || RectTransformUtilities.PercentOverlap(rects[i], view) > Seen) TrackSection(i);
    }

    void TrackSection(int index)
    {
        if (!visitedRects.Add(index)) return;
        analytics.Data.SetScreen(trackingKeys[index]);
        analytics.Send();
    }

    public void Clear()
    {
        visitedRects.Clear();
        rects.Clear();
        trackingKeys.Clear();
        start = 0;
    }
}
