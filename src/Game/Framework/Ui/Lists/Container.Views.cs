namespace Hollyrest;

/// The part of the list that is in sight, and the views there.
public partial class Container
{
    /// The visible part of the content, as it was when this frame's layout began.
    Rect window;

    /// How long the list was when all views got their places.
    float arrangedSize;

    /// The first entry in sight, and the one behind the last.
    public int FirstIndex { get; set; }
    /// <inheritdoc cref="FirstIndex"/>
    public int LastIndex { get; set; }

    /// The visible part of the content, measured as the entries are.
    public Rect ViewRect
    {
        get
        {
            var scrolled = RectTransformUtilities.GetRelativePosition(Viewport, Content);
            return Axis == Axis.Vertical ? new(new(0, scrolled.Y), ViewSize) : new(new(-scrolled.X, 0), ViewSize);
        }
    }

    public override void OnUpdate() { }

    /// After everything that may have scrolled, so that no frame shows a gap.
    public override void OnLateUpdate()
    {
        if (!Engine.IsStopping) UpdateLayouts();
    }

    public override void OnDisable() => GiveBackFormer();

    public void FreezeLayouts(bool freeze) => freezeLayouts = freeze;

    /// Rows bound from now on can be found as UI targets: by the prefix and their index.
    public void SetUITargetPrefix(string? prefix) => currentTargetPrefix = prefix;

    /// Redraws what is in sight with the data it has.
    public override void Refresh()
    {
        base.Refresh();
        for (int i = FirstIndex; i < LastIndex; i++) entries[i].View?.Refresh();
        if (IsHeaderApart) CurrentHeader?.Refresh();
    }

    /// The one that is held has scrolled away from its place.
    bool IsHeaderApart => StickHeaders && headerIndex >= 0 && (headers[headerIndex] < FirstIndex || headers[headerIndex] >= LastIndex);

    /// Hands their data to all entries in sight again.
    public void RefreshLayouts()
    {
        LastIndex = -1;
        UpdateLayouts();
        if (IsHeaderApart) SetInstance(CurrentHeader, headers[headerIndex]);
    }

    /// Brings the views in line with what is in sight now.
    public void UpdateLayouts()
    {
        // A frozen list only shows what it is filled with anew.
        if (freezeLayouts && (former.Count == 0 || Count == 0)) return;
        window = ViewRect;
        bool isRefilled = former.Count > 0;
        if (isRefilled) Recall();
        SetCurrentHeader(FindCurrentHeader());
        PlaceHeader();
        Trim();
        if ((FirstIndex > LastIndex || FirstIndex == Count) && ContentRectIsVisible()) FirstIndex = LastIndex = FindFirstInSight();
        while (IsInSight(FirstIndex - 1)) Bind(--FirstIndex, setFirst: true);
        while (IsInSight(LastIndex)) Bind(LastIndex++);
        for (int i = FirstIndex; i < LastIndex; i++)
        {
            // One that was put in between others.
            if (entries[i].View is null) Bind(i);
            // Old and new views stand in the order of their entries.
            if (isRefilled && entries[i].View?.Object is { } view && view.Parent == Content.Object) view.SiblingIndex = int.MaxValue;
            SetToRect(i);
        }
        // A row that opened as it was shown has pushed others out of sight that had kept their views.
        for (int i = Math.Max(LastIndex, 0); isRefilled && i < Count; i++) RemoveInvisibleInstance(i);
        if (Size == arrangedSize) return;
        // Rows that refused to go out of sight keep their places, too.
        arrangedSize = Size;
        for (int i = 0; i < Count; i++) SetToRect(i);
    }

    void Trim()
    {
        while (IsValidIndex(FirstIndex) && FirstIndex <= LastIndex && !IsInSight(FirstIndex)) RemoveInvisibleInstance(FirstIndex++);
        while (IsValidIndex(LastIndex - 1) && LastIndex > FirstIndex && !IsInSight(LastIndex - 1)) RemoveInvisibleInstance(--LastIndex);
    }

    int FindFirstInSight()
    {
        int first = 0;
        while (first < Count && !IsInSight(first)) first++;
        return first;
    }

    /// An entry without a size shows nothing, but must not hide those behind it.
    bool IsInSight(int index)
    {
        if (!IsValidIndex(index)) return false;
        var rect = entries[index].Rect;
        return rect.Overlaps(window) || (IsEmpty(rect) && StartOf(rect) >= StartOf(window) && StartOf(rect) < EndOf(window));
    }

    static bool IsEmpty(Rect rect) => rect.Width <= 0 || rect.Height <= 0;

    public bool Overlaps(int index) => entries[index].Rect is var rect && !IsEmpty(rect) && rect.Overlaps(ViewRect);

    public bool ContentRectIsVisible() => new Rect(default, ContentSize).Overlaps(ViewRect);

    /// The view of an entry, made if there is none yet; null for a space.
    public Layout? GetInstance(int index)
    {
        var entry = entries[index];
        if (entry.Template is not null && !entry.View.Exists()) entry.View = Pool.Spawn(entry.Template.Object, Content.Object).Get<Layout>();
        return entry.View;
    }

    void Bind(int index, bool setFirst = false)
    {
        if (!IsEmpty(entries[index].Rect)) SetInstance(GetInstance(index), index, setFirst);
    }

    public Layout? SetInstance(Layout? view, int index, bool setFirst = false)
    {
        if (view is null) return null;
        var entry = entries[index];
        view.Index = index;
        view.RectTransform.Size = entry.Rect.Size;
        try
        {
            view.SetData(entry.Data);
            view.Refresh();
        }
        // One bad row must not take the others with it.
        catch (Exception exception)
        {
            Log.LogException(exception, $"{view} can't show {entry.Data}");
            view.IsDirty = false;
        }
        if (!string.IsNullOrEmpty(currentTargetPrefix)) view.Object.GetOrAdd<UITarget>().SetTarget(currentTargetPrefix + index);
        if (setFirst && OrderLayouts && view.Object.Parent == Content.Object) view.Object.SiblingIndex = 0;
        return view;
    }

    /// Puts the entry's view where the entry is. A header that is held has its own place.
    public void SetToRect(int index)
    {
        var entry = entries[index];
        if (entry.View is not { } view) return;
        view.RectTransform.Size = entry.Rect.Size;
        if (view.Object.Parent == Content.Object) RectTransformUtilities.SetRelativePosition(Content, view.RectTransform, new(entry.Rect.X, -entry.Rect.Y));
        else if (freezeLayouts && !Viewport.Object.Holds(view.Object)) PlaceLifted(view.RectTransform, entry.Rect);
    }

    void RemoveInvisibleInstance(int index)
    {
        if (!IsCurrentHeader(index) && entries[index].View?.RemoveIfInvisible() == true) RemoveInstance(index);
    }

    /// Takes an entry's view away. Only force takes it from the header that is held.
    public void RemoveInstance(int index, bool force = false)
    {
        var entry = entries[index];
        if (entry.View is not { } view || (!force && IsCurrentHeader(index))) return;
        GiveBack(view);
        entry.View = null;
    }

    public void RemoveNonVisibleInstances()
    {
        for (int i = Count - 1; i >= 0; i--)
            if (entries[i].View is not null && !Overlaps(i)) RemoveInstance(i);
    }
}
