using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Hollyrest;

/// The base of every view. It is handed its data from outside, and redraws itself at most once a frame.
public class Layout : Component
{
    /// Position in the list that shows the view; 0 elsewhere.
    public int Index { get; set; }

    public object? Data { get; private set; }

    /// Whether the view is to be refreshed on its next frame.
    public virtual bool IsDirty { get; set; }

    public Rectangle RectTransform => Rectangle;

    /// Shows the data. Views override it and call the base.
    public virtual void Refresh() => IsDirty = false;

    public virtual void SetDirty() => IsDirty = true;

    /// Takes the data, and shows it on the next frame unless someone refreshes the view before.
    public virtual void SetData(object? data) => (Data, IsDirty) = (data, true);

    public override void OnUpdate()
    {
        if (!IsDirty) return;
        IsDirty = false;
        Refresh();
    }

    public virtual void Clear() => Data = null;

    /// The size that this data gives a row in a container of this size. Asked of templates, too.
    public virtual Vector2 GetSize(Vector2 container, object? data) => GetSize();

    public virtual Vector2 GetSize() => Rectangle.Size;

    /// Takes the data as a T; false when it is missing or something else.
    public virtual bool CheckData<T>(object? data, [NotNullWhen(true)] ref T? variable)
    {
        bool fits = SafeSet.CheckType(data, out T? typed, allowNull: true);
        variable = typed;
        return fits && data is not null;
    }

    /// False keeps a row alive after it has scrolled out of sight.
    public virtual bool RemoveIfInvisible() => true;
}

/// A view that knows what it shows. It forgets it when it is put away.
public abstract class Layout<T> : Layout
{
    /// Nothing while the view has no data, or data of another kind.
    protected T? Shown { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        Shown = default;
        if (data is null || !SafeSet.CheckType(data, out T? shown)) return;
        Shown = shown;
        Take(shown!);
    }

    /// Shows what the view has just been handed.
    protected abstract void Take(T shown);

    public override void Clear()
    {
        base.Clear();
        Shown = default;
    }
}
