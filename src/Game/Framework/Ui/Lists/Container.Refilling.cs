using System.Numerics;

namespace Hollyrest;

/// A list that is emptied is mostly filled again at once, with much of what it held. Until that shows, its views stay.
public partial class Container
{
    readonly List<Entry> former = [];

    /// What is in sight again keeps its view: nothing blinks, and a finger on it keeps its hold.
    void Recall()
    {
        RecallKept();
        int first = FindFirstInSight(), end = first;
        while (IsInSight(end)) end++;
        var gone = new Stack<Layout>();
        foreach (var old in former)
            if (FindAgain(old, first, end) is >= 0 and var index) TakeOver(old.View!, index);
            else gone.Push(old.View!);
        former.Clear();
        // What was given back last is used first: so a place gets its own view again, with the finger that is on it.
        while (gone.TryPop(out var view)) GiveBack(view);
    }

    /// What stays out of sight, too, may take more room than others of its kind: without it, all below would jump.
    void RecallKept()
    {
        foreach (var old in former.FindAll(static old => old.View is { } view && view.Exists() && !view.RemoveIfInvisible()))
        {
            int index = entries.FindIndex(entry => entry.View is null && entry.Template == old.Template && Equals(entry.Data, old.Data));
            if (index < 0 || IsInSight(index)) continue;
            former.Remove(old);
            TakeOver(old.View!, index);
            SetInstance(old.View, index);
            SetToRect(index);
        }
    }

    int FindAgain(Entry old, int first, int end)
    {
        int index = entries.FindIndex(first, end - first, entry => Fits(entry) && Equals(entry.Data, old.Data));
        if (index >= 0 || !freezeLayouts) return index;
        // Data that was fetched anew may be equal to nothing, but a tutorial still points at the row.
        int place = old.View!.Index;
        return IsInSight(place) && Fits(entries[place]) ? place : -1;

        bool Fits(Entry entry) => entry.View is null && entry.Template == old.Template;
    }

    void TakeOver(Layout view, int index)
    {
        entries[index].View = view;
        // A header that was held: if it still is, it will be again.
        if (view.Object.Parent == Viewport.Object) view.Object.SetParent(Content.Object);
    }

    void GiveBack(Layout view)
    {
        if (!view.Exists()) return;
        if (freezeLayouts) TutorialHighlight.ReturnPartsOf(view.Object);
        try { view.Clear(); }
        catch (Exception exception) { Log.LogException(exception, $"{view} can't let go of its data"); }
        Pool.Remove(view.Object);
    }

    void GiveBackFormer()
    {
        foreach (var old in former) GiveBack(old.View!);
        former.Clear();
    }

    /// What a tutorial has lifted out of the list lies above its place there.
    void PlaceLifted(Rectangle view, Rect rect)
    {
        var place = RectTransformUtilities.ConvertTopLeft(Content.Pivot) * Content.Size - RectTransformUtilities.ConvertTopLeft(view.Pivot) * view.Size;
        view.Object.Position = Vector3.Transform(new(place.X + rect.X, place.Y - rect.Y, 0), Content.Object.ToWorld);
    }
}
