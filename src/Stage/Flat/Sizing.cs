namespace Stage;

/// What a row, column or grid is to know about a child.
[Kept]
public sealed class Sizing : Component
{
    bool ignored, stretch;
    float flexible, minWidth, minHeight;
    float? preferredWidth, preferredHeight, maxWidth, maxHeight;

    /// The child is left where it is.
    public bool Ignored { get => ignored; set => Set(ref ignored, value); }

    /// Its share of the room that the others leave, in the direction they are lined up in.
    public float Flexible { get => flexible; set => Set(ref flexible, value); }

    /// It fills the row's height or the column's width.
    public bool Stretch { get => stretch; set => Set(ref stretch, value); }

    public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }
    public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }

    /// It stands in the middle of wider room.
    public float? MaxWidth { get => maxWidth; set => Set(ref maxWidth, value); }

    /// Higher contents reach beyond it: a scroll view with a column is as high as its text, up to here.
    public float? MaxHeight { get => maxHeight; set => Set(ref maxHeight, value); }

    /// Instead of what the contents need.
    public float? PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }
    public float? PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Object?.Rectangle is { } rectangle) Arrangement.Changed(rectangle);
    }
}
