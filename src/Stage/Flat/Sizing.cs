namespace Stage;

/// Overrides how a layout container, such as a row, sizes and places this child.
[KeptInCopies]
public sealed class Sizing : Component
{
    bool ignored, stretch;
    float flexible, minWidth, minHeight;
    float? preferredWidth, preferredHeight, maxWidth, maxHeight;

    /// Whether the container leaves this child out of the layout.
    public bool Ignored { get => ignored; set => Set(ref ignored, value); }

    /// Share of the free space that the child gets along the row or column.
    public float Flexible { get => flexible; set => Set(ref flexible, value); }

    /// Whether the child fills the row's height or the column's width.
    public bool Stretch { get => stretch; set => Set(ref stretch, value); }

    public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }
    public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }

    /// Maximum width. The child is centred where there is more room.
    public float? MaxWidth { get => maxWidth; set => Set(ref maxWidth, value); }

    /// Maximum height; higher contents overflow. A scroll view around a column grows with its text up to this height.
    public float? MaxHeight { get => maxHeight; set => Set(ref maxHeight, value); }

    /// Replaces the size that the contents need.
    public float? PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }
    public float? PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Object?.Rectangle is { } rectangle) Arrangement.Changed(rectangle);
    }
}
