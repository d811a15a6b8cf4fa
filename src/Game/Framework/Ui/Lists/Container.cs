using System.Numerics;

namespace Hollyrest;

/// A virtualised list in a scroll view: only visible entries have a view, and views are recycled while scrolling. The list is built in sections: set a
/// ChildLayout, push entries, set the next one.
public partial class Container : Layout, ISideBySide
{
    const int MaxCapacityAfterClear = 100;

    readonly List<Entry> entries = [];
    Rectangle? viewport, content;
    Axis? axis;
    Pool? pool;
    IContainerLayout? childLayout;

    /// The layout of the first section, and the layout whose padding ends the current section.
    IContainerLayout? firstLayout, endingLayout;
    string? currentTargetPrefix;
    bool freezeLayouts, hasWarned, isFilling;

    /// Viewport, Content and Axis are those of the surrounding scroll view, unless others are set.
    public Rectangle Viewport { get => viewport ??= ScrollView?.Viewport ?? Object.Parent?.Rectangle ?? Rectangle; set => viewport = value; }
    public Rectangle Content { get => content ??= ScrollView?.Content ?? Rectangle; set => content = value; }
    public Axis Axis { get => axis ??= ScrollView is { Vertical: false } ? Axis.Horizontal : Axis.Vertical; set => axis = value; }

    /// Padding of the whole list. Twice its value along the scroll axis is added to the length of the content.
    public LayoutOptions Options { get; set; }

    /// The template of entries that are pushed without one.
    public Layout? Template { get; set; }

    /// The pool of idle views, which are parked under the viewport by default.
    public Pool Pool { get => pool ??= new(Viewport.Object); set => pool = value; }

    /// Z-order: earlier entries are drawn beneath later ones.
    public bool OrderLayouts { get; set; }

    /// How far the entries reach along the scroll axis.
    public float Size { get; set; }

    public int ScrollAxis => (int)Axis;
    public int CrossAxis => 1 - ScrollAxis;
    public int Count => entries.Count;
    public int DataCount => entries.Count;
    public int Capacity { get => entries.Capacity; set => entries.Capacity = value; }
    public object? this[int index] => entries[index].Data;
    public IEnumerable<Layout?> Instances => entries.Select(static entry => entry.View);
    public IEnumerable<Layout?> Layouts => entries.Select(static entry => entry.Template);
    public Vector2 ContentSize => Content.Size;
    public Vector2 ViewSize => Viewport.Size;

    ScrollView? ScrollView => Object.Above<ScrollView>();

    // ---- building ----

    /// Places the entries pushed from now on. Setting another one ends the section.
    public IContainerLayout? ChildLayout
    {
        get => childLayout ??= SetLayout(new ListLayout());
        set
        {
            if (Count == 0) firstLayout = value;
            childLayout = endingLayout = SetLayout(value);
        }
    }

    IContainerLayout Placing => ChildLayout!;

    public IContainerLayout? SetLayout(IContainerLayout? layout)
    {
        if (Count > 0) PushPadding(endingLayout);
        layout?.Init(this);
        return layout;
    }

    /// Ends the section with its padding.
    public void Close() => childLayout = endingLayout = SetLayout(null);

    /// Ends the section without its padding.
    public void SetLayoutNull() => childLayout = endingLayout = null;

    public void PushPadding(IContainerLayout? layout) => Size += layout?.Options.Padding[ScrollAxis] ?? 0;

    public void Push(object? data, Layout? template = null)
    {
        template ??= Template;
        if (template is null) WarnOnce(data);
        var rect = Placing.GetRect(template, data);
        endingLayout = childLayout;
        PushRect(rect, data, template);
    }

    void WarnOnce(object? data)
    {
        if (!hasWarned) Output.Warn($"{this} shows nothing for {data ?? "null"}: there is no template with a Layout for it.");
        hasWarned = true;
    }

    public void PushList<T>(IEnumerable<T>? list, Layout? template = null)
    {
        if (list is null) return;
        // Resizes the content once at the end, and not for each of perhaps ten thousand rows.
        isFilling = true;
        try { foreach (var item in list) Push(item, template); }
        finally { isFilling = false; }
        SetSize(Size);
    }

    /// Adds a sticky header: a row across the whole list that stays in sight until the next header replaces it.
    public void PushHeader(object? data, Layout? template = null)
    {
        template ??= Template;
        PushPadding(endingLayout);
        PushRect(GetHeaderRect(template, data), data, template);
        Placing.Init(this);
    }

    public void PushSpace(float amount)
    {
        PushRect(new(Vector2.Zero.WithElement(ScrollAxis, Size), new(amount)), null, null);
        childLayout?.Init(this);
    }

    public void PushRect(Rect rect, object? data, Layout? template)
    {
        entries.Add(new(rect, data, template));
        if (EndOf(rect) > Size) SetSize(EndOf(rect));
    }

    // ---- changing ----

    public void Insert(object? data, int index, Rect rect, Layout? template = null)
    {
        if (index < Count) InsertRect(rect, data, template ?? Template, index);
        else PushRect(rect, data, template ?? Template);
    }

    /// Inserts an entry and moves the following ones by its length. The caller has to account for spacing.
    public void InsertRect(Rect rect, object? data, Layout? template, int index)
    {
        MoveRects(index, rect.Size[ScrollAxis]);
        UpdateLayouts();
        entries.Insert(index, new(rect, data, template));
        SetSize(EndOf(entries[^1].Rect));
        ShiftHeaderIndices(index, 1);
        if (Overlaps(index)) LastIndex++;
        else if (index <= FirstIndex) (FirstIndex, LastIndex) = (FirstIndex + 1, LastIndex + 1);
        Renumber();
    }

    /// Gives an entry another place or size, and moves those behind it along.
    public void ModifyRect(int index, Rect rect, bool updateOtherRects = true, bool updateSize = true, bool setRect = false)
    {
        if (index >= Count) return;
        float difference = rect.Size[ScrollAxis] - entries[index].Rect.Size[ScrollAxis];
        entries[index].Rect = rect;
        if (updateSize) ChangeSize(difference);
        if (updateOtherRects) MoveRects(index + 1, difference);
        if (setRect) SetToRect(index);
    }

    public void ChangeSize(float amount) => SetSize(Size + amount);

    public void SetSize(float size)
    {
        Size = size;
        if (isFilling) return;
        float length = size + (endingLayout?.Options.Padding[ScrollAxis] ?? 0) + 2 * Options.Padding[ScrollAxis];
        if (Axis == Axis.Vertical) Content.Height = length;
        else Content.Width = length;
    }

    public void MoveRects(int start, float amount)
    {
        for (int i = start; i < Count; i++)
        {
            var rect = entries[i].Rect;
            entries[i].Rect = new(rect.Position.WithElement(ScrollAxis, StartOf(rect) + amount), rect.Size);
        }
    }

    /// Swaps the order of two entries. The caller has to swap their rectangles.
    public void SwapRects(int i, int j)
    {
        if (!IsValidIndex(i) || !IsValidIndex(j)) return;
        (entries[i], entries[j]) = (entries[j], entries[i]);
        if (entries[i].View is { } one) one.Index = i;
        if (entries[j].View is { } other) other.Index = j;
    }

    public void RemoveAt(int index, bool removeSpacing = true)
    {
        if (index < Count) RemoveRect(index, removeSpacing);
    }

    public void RemoveRect(int index, bool removeSpacing)
    {
        float length = entries[index].Rect.Size[ScrollAxis] + (removeSpacing ? Placing.Options.Spacing[ScrollAxis] : 0);
        Drop(index);
        MoveRects(index, -length);
        SetSize(Count == 0 ? 0 : EndOf(entries[^1].Rect));
    }

    /// Takes an entry out and leaves the spacing behind it.
    public void Pop(int index)
    {
        ModifyRect(index, default);
        if (index >= FirstIndex && index < LastIndex) LastIndex = FirstIndex;
        Drop(index);
        Placing.Init(this);
    }

    public void PopLast() => Pop(Count - 1);

    public void PopAll()
    {
        while (Count > 0) PopLast();
    }

    /// Removes an entry with its view, and from the headers if it is one. The other entries keep their views.
    void Drop(int index)
    {
        DropHeader(index);
        RemoveInstance(index, force: true);
        entries.RemoveAt(index);
        if (index < FirstIndex) FirstIndex--;
        if (index < LastIndex) LastIndex--;
        Renumber();
    }

    void Renumber()
    {
        for (int i = FirstIndex; i < LastIndex; i++)
            if (entries[i].View is { } view) view.Index = i;
    }

    /// Removes all entries but keeps the scroll position, so that the list can be filled again in place.
    public override void Clear()
    {
        base.Clear();
        previousEntries.AddRange(entries.Where(static entry => entry.View is not null));
        entries.Clear();
        headers.Clear();
        (FirstIndex, LastIndex, headerIndex) = (0, 0, -1);
        // A refilled list begins with the padding of its first section again, not with that of the last one.
        endingLayout = firstLayout;
        SetSize(0);
        childLayout?.Init(this);
        // A hidden list has no use for its old views.
        if (!IsActiveAndEnabled) ReturnPreviousViewsToPool();
        if (Capacity > MaxCapacityAfterClear) TrimExcess(MaxCapacityAfterClear);
    }

    /// Recalculates the rectangles of all entries, from the start of the list.
    public void Rebuild()
    {
        for (int i = FirstIndex; i < LastIndex; i++) RemoveInstance(i);
        (FirstIndex, LastIndex) = (0, 0);
        Placing.Clear();
        foreach (var entry in entries) entry.Rect = Placing.GetRect(entry.Template, entry.Data);
    }

    public void TrimExcess(int newCapacity = 0) => SetCapacity(newCapacity);
    public void SetCapacity(int count) => Capacity = Math.Max(count, Count);

    // ---- looking up ----

    public Rect GetRect(int index) => entries[index].Rect;

    /// The entry at this index, or null. Animations use it to check whether the index still belongs to the same entry.
    internal Entry? EntryAt(int index) => entries.Get(index);

    public bool IsValidIndex(int index) => index >= 0 && index < Count;

    public int FindIndex(Predicate<object?> predicate) => entries.FindIndex(entry => predicate(entry.Data));
    public int FindIndex<T>(Predicate<T> predicate) => entries.FindIndex(entry => entry.Data is T data && predicate(data));
    public int FindIndex(object data) => entries.FindIndex(entry => data.Equals(entry.Data));

    /// The view of the first entry with this template, if it is in sight.
    public Layout? FindInstance(Layout template) => entries.Find(entry => entry.Template == template)?.View;

    public string ContentsToString(Func<object?, string?>? convert = null) =>
        string.Join('\n', entries.Select((entry, index) => $"{index}: {(convert is null ? entry.Data : convert(entry.Data))} {entry.Rect}"));

    float StartOf(Rect rect) => rect.Position[ScrollAxis];
    float EndOf(Rect rect) => rect.Position[ScrollAxis] + rect.Size[ScrollAxis];
}
