using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Hollyrest;

/// Base class of all views. SetData hands a view its data; a view that is dirty refreshes itself on its next frame.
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

    /// The size of a row for this data in a container of this size. Also called on templates.
    public virtual Vector2 GetSize(Vector2 container, object? data) => GetSize();

    public virtual Vector2 GetSize() => Rectangle.Size;

    /// Casts the data to T; false if it is null or of another type.
    public virtual bool CheckData<T>(object? data, [NotNullWhen(true)] ref T? variable)
    {
        bool fits = SafeSet.CheckType(data, out T? typed, allowNull: true);
        variable = typed;
        return fits && data is not null;
    }

    /// False keeps a row alive after it has scrolled out of sight.
    public virtual bool RemoveIfInvisible() => true;
}

/// Base class of views with typed data, which is kept until the view is cleared.
public abstract class Layout<T> : Layout
{
    /// The current data; the default value if there is none or it has another type.
    protected T? Shown { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        Shown = default;
        if (data is null || !SafeSet.CheckType(data, out T? shown)) return;
        Shown = shown;
        Take(shown!);
    }

    /// Called by SetData to show the new data.
    protected abstract void Take(T shown);

    public override void Clear()
    {
        base.Clear();
        Shown = default;
    }
}
