using System.Numerics;

namespace Hollyrest;

/// Sticky headers: the last header that has scrolled past the start of the viewport stays there until the next one pushes it out.
public partial class Container
{
    readonly List<int> headers = [];

    /// Index in headers of the sticky header, or -1.
    int headerIndex = -1;

    /// Whether the first header is sticky even before it reaches the start of the viewport.
    public bool PinFirstHeader { get; set; } = true;

    public bool StickHeaders { get; set; } = true;

    /// The entry index of each header.
    public IReadOnlyList<int> Headers => headers;

    public Layout? CurrentHeader => headerIndex < 0 ? null : GetInstance(headers[headerIndex]);

    public int FindHeaderIndex(int header) => header >= 0 && header < headers.Count ? headers[header] : -1;

    public float GetHeaderPosition(int header) => StartOf(entries[headers[header]].Rect);

    /// The rectangle of the next header. Also registers the next entry as a header.
    public Rect GetHeaderRect(Layout? template, object? data)
    {
        headers.Add(Count);
        return new(Vector2.Zero.WithElement(ScrollAxis, Size), (template?.GetSize(ContentSize, data) ?? default).WithElement(CrossAxis, ContentSize[CrossAxis]));
    }

    public void ShiftHeaderIndices(int index, int amount)
    {
        for (int i = 0; i < headers.Count; i++)
            if (headers[i] >= index) headers[i] += amount;
    }

    bool IsCurrentHeader(int index) => headerIndex >= 0 && headers[headerIndex] == index;

    void DropHeader(int index)
    {
        int header = headers.IndexOf(index);
        if (header >= 0) headers.RemoveAt(header);
        if (header == headerIndex) headerIndex = -1;
        else if (header >= 0 && header < headerIndex) headerIndex--;
        ShiftHeaderIndices(index, -1);
    }

    int FindCurrentHeader()
    {
        if (headers.Count == 0) return -1;
        int next = 0;
        while (next < headers.Count && GetHeaderPosition(next) < StartOf(window)) next++;
        return PinFirstHeader && next == 0 ? 0 : next - 1;
    }

    void SetCurrentHeader(int header)
    {
        if (header == headerIndex) return;
        (int old, headerIndex) = (headerIndex, header);
        if (!StickHeaders) return;
        if (old >= 0) Release(headers[old]);
        if (header >= 0) Hold(headers[header]);
    }

    void Hold(int index)
    {
        if (SetInstance(GetInstance(index), index) is not { } view) return;
        SetToRect(index);
        view.Object.SetParent(Viewport.Object, keepWorldPlace: true);
    }

    /// Returns a sticky header to its place in the list, or removes its view if that place is out of sight.
    void Release(int index)
    {
        if (index < FirstIndex || index >= LastIndex) { RemoveInstance(index); return; }
        entries[index].View?.Object.SetParent(Content.Object, keepWorldPlace: true);
        SetToRect(index);
    }

    void PlaceHeader()
    {
        if (!StickHeaders || headerIndex < 0 || CurrentHeader is not { } view) return;
        float pushed = 0;
        if (headerIndex + 1 < headers.Count)
            pushed = MathF.Max(0, entries[headers[headerIndex]].Rect.Size[ScrollAxis] - (GetHeaderPosition(headerIndex + 1) - StartOf(window)));
        var offset = Vector2.Zero.WithElement(ScrollAxis, Axis == Axis.Vertical ? pushed : -pushed);
        RectTransformUtilities.SetRelativePosition(Viewport, view.RectTransform, offset);
    }
}
