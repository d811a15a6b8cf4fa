namespace Hollyrest;

/// One row or cell of a list. It has a view only while it is in sight.
sealed class Entry(Rect rect, object? data, Layout? template)
{
    public Rect Rect = rect;
    public Layout? View;

    public object? Data => data;

    /// Null for a mere space.
    public Layout? Template => template;
}
