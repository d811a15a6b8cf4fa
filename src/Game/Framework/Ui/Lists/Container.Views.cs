namespace Hollyrest;

/// Virtualisation: creates views for the visible entries only, and recycles the others.
public partial class Container
{
    /// The visible part of the content at the start of the current layout pass.
    Rect window;

    /// The length of the list when all views were last positioned.
    float arrangedSize;

    /// The range of visible entries: FirstIndex is the first one, LastIndex the one after the last.
    public int FirstIndex { get; set; }
    /// <inheritdoc cref="FirstIndex"/>
    public int LastIndex { get; set; }

    /// The visible part of the content, in the coordinates of the entries.
    public Rect ViewRect
    {
        get
        {
            var scrolled = RectTransformUtilities.GetRelativePosition(Viewport, Content);
            return Axis == Axis.Vertical ? new(new(0, scrolled.Y), ViewSize) : new(new(-scrolled.X, 0), ViewSize);
        }
    }

    /// Disables the refresh of dirty views in the base class: a list is updated in OnLateUpdate.
    public override void OnUpdate() { }

    /// Runs after everything that may have scrolled, so that no frame shows a gap.
    public override void OnLateUpdate()
    {
        if (!Engine.IsStopping) UpdateLayouts();
    }

    public override void OnDisable() => ReturnPreviousViewsToPool();

    public void FreezeLayouts(bool freeze) => freezeLayouts = freeze;

    /// Registers each row that is bound from now on as a UI target, named by the prefix and the row's index.
    public void SetUITargetPrefix(string? prefix) => currentTargetPrefix = prefix;

    /// Refreshes the visible views with their current data.
    public override void Refresh()
    {
        base.Refresh();
        for (int i = FirstIndex; i < LastIndex; i++) entries[i].View?.Refresh();
        if (IsHeaderDetached) CurrentHeader?.Refresh();
    }

    /// Whether the sticky header's own place in the list is out of sight.
    bool IsHeaderDetached => StickHeaders && headerIndex >= 0 && (headers[headerIndex] < FirstIndex || headers[headerIndex] >= LastIndex);

    /// Calls SetData on all visible views again.
    public void RefreshLayouts()
    {
        LastIndex = -1;
        UpdateLayouts();
        if (IsHeaderDetached) SetInstance(CurrentHeader, headers[headerIndex]);
    }

    /// The layout pass: creates, positions and removes views for the current scroll position.
    public void UpdateLayouts()
    {
        // A frozen list is updated only after it was cleared and filled again.
        if (freezeLayouts && (previousEntries.Count == 0 || Count == 0)) return;
        window = ViewRect;
        bool isRefilled = previousEntries.Count > 0;
        if (isRefilled) ReusePreviousViews();
        SetCurrentHeader(FindCurrentHeader());
        PlaceHeader();
        Trim();
        if ((FirstIndex > LastIndex || FirstIndex == Count) && ContentRectIsVisible()) FirstIndex = LastIndex = FindFirstInSight();
        while (IsInSight(FirstIndex - 1)) Bind(--FirstIndex, setFirst: true);
        while (IsInSight(LastIndex)) Bind(LastIndex++);
        for (int i = FirstIndex; i < LastIndex; i++)
        {
            // An entry that was inserted has no view yet.
            if (entries[i].View is null) Bind(i);
            // Z-order: reused and new views follow the order of their entries.
            if (isRefilled && entries[i].View?.Object is { } view && view.Parent == Content.Object) view.SiblingIndex = int.MaxValue;
            SetToRect(i);
        }
        // A row that grew while its data was set may have pushed entries with reused views out of sight.
        for (int i = Math.Max(LastIndex, 0); isRefilled && i < Count; i++) RemoveInvisibleInstance(i);
        if (Size == arrangedSize) return;
        // Positions all views, since some rows keep theirs while they are out of sight.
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

    /// Whether the entry is visible. An empty entry counts as well, or the search would stop before those after it.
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
        // An exception in one row must not break the others.
        catch (Exception exception)
        {
            Log.LogException(exception, $"{view} can't show {entry.Data}");
            view.IsDirty = false;
        }
        if (!string.IsNullOrEmpty(currentTargetPrefix)) view.Object.GetOrAdd<UITarget>().SetTarget(currentTargetPrefix + index);
        if (setFirst && OrderLayouts && view.Object.Parent == Content.Object) view.Object.SiblingIndex = 0;
        return view;
    }

    /// Moves the entry's view to its place in the list. A sticky header isn't moved.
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

    /// Returns the entry's view to the pool. A sticky header keeps its view unless force is set.
    public void RemoveInstance(int index, bool force = false)
    {
        var entry = entries[index];
        if (entry.View is not { } view || (!force && IsCurrentHeader(index))) return;
        ReturnToPool(view);
        entry.View = null;
    }

    public void RemoveNonVisibleInstances()
    {
        for (int i = Count - 1; i >= 0; i--)
            if (entries[i].View is not null && !Overlaps(i)) RemoveInstance(i);
    }
}
