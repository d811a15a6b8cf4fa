using System.Numerics;

namespace Hollyrest;

/// View reuse for a list that is cleared and filled again: the old views are kept until the next layout pass, and go to entries with equal data.
public partial class Container
{
    readonly List<Entry> previousEntries = [];

    /// Gives visible entries their former views back, which avoids flicker and keeps a touch on them alive.
    void ReusePreviousViews()
    {
        ReusePersistentViews();
        int first = FindFirstInSight(), end = first;
        while (IsInSight(end)) end++;
        var gone = new Stack<Layout>();
        foreach (var old in previousEntries)
            if (FindMatchingEntry(old, first, end) is >= 0 and var index) ReuseView(old.View!, index);
            else gone.Push(old.View!);
        previousEntries.Clear();
        // Returned to the pool in reverse order: the pool is a stack, so each place gets its former view again, including a touch on it.
        while (gone.TryPop(out var view)) ReturnToPool(view);
    }

    /// Also keeps invisible views that refuse to be removed (RemoveIfInvisible): such a row may be larger than its template, and all rows below it would jump.
    void ReusePersistentViews()
    {
        foreach (var old in previousEntries.FindAll(static old => old.View is { } view && view.Exists() && !view.RemoveIfInvisible()))
        {
            int index = entries.FindIndex(entry => entry.View is null && entry.Template == old.Template && Equals(entry.Data, old.Data));
            if (index < 0 || IsInSight(index)) continue;
            previousEntries.Remove(old);
            ReuseView(old.View!, index);
            SetInstance(old.View, index);
            SetToRect(index);
        }
    }

    int FindMatchingEntry(Entry old, int first, int end)
    {
        int index = entries.FindIndex(first, end - first, entry => Fits(entry) && Equals(entry.Data, old.Data));
        if (index >= 0 || !freezeLayouts) return index;
        // Reloaded data may not equal the old data, but the tutorial still points at the row: fall back to the same index.
        int place = old.View!.Index;
        return IsInSight(place) && Fits(entries[place]) ? place : -1;

        bool Fits(Entry entry) => entry.View is null && entry.Template == old.Template;
    }

    void ReuseView(Layout view, int index)
    {
        entries[index].View = view;
        // A sticky header goes back to the content first; the layout pass makes it sticky again if it still is.
        if (view.Object.Parent == Viewport.Object) view.Object.SetParent(Content.Object);
    }

    void ReturnToPool(Layout view)
    {
        if (!view.Exists()) return;
        if (freezeLayouts) TutorialHighlight.ReturnPartsOf(view.Object);
        try { view.Clear(); }
        catch (Exception exception) { Log.LogException(exception, $"{view} can't let go of its data"); }
        Pool.Remove(view.Object);
    }

    void ReturnPreviousViewsToPool()
    {
        foreach (var old in previousEntries) ReturnToPool(old.View!);
        previousEntries.Clear();
    }

    /// Places a view that the tutorial has lifted out of the list above its position there.
    void PlaceLifted(Rectangle view, Rect rect)
    {
        var place = RectTransformUtilities.ConvertTopLeft(Content.Pivot) * Content.Size - RectTransformUtilities.ConvertTopLeft(view.Pivot) * view.Size;
        view.Object.Position = Vector3.Transform(new(place.X + rect.X, place.Y - rect.Y, 0), Content.Object.ToWorld);
    }
}
