namespace Stage;

/// A child of a layout container during layout, with its measured contents and its sizing.
sealed class Slot
{
    static readonly Sizing defaultSizing = new();

    readonly Rectangle rectangle;
    readonly Sizing sizing = defaultSizing;
    readonly IMeasured? content;

    public Slot(SceneObject child)
    {
        rectangle = child.Rectangle!;
        foreach (var component in child.Components)
            if (component is Sizing { Enabled: true } own) sizing = own;
            else if (component is IMeasured measured && component.Enabled && content is not Stage.Arranger) content = measured;
    }

    public bool IsIgnored => sizing.Ignored;
    public Arranger? Arranger => content as Arranger;

    /// Whether the child gets narrower when there is too little room, as texts do.
    public bool CanShrink => content is Label && sizing.PreferredWidth is null;

    public bool IsStretched => sizing.Stretch;

    /// The share of the room that is left: none for most, one for arrangements that don't hug their contents.
    public float WidthShare => sizing.Flexible > 0 ? sizing.Flexible : FillsWidth ? 1 : 0;
    public float HeightShare => sizing.Flexible > 0 ? sizing.Flexible : FillsHeight ? 1 : 0;

    public bool FillsWidth => sizing.PreferredWidth is null && Arranger is { } arranger && !arranger.Hug.HasFlag(Axes.Width);
    public bool FillsHeight => sizing.PreferredHeight is null && Arranger is { } arranger && !arranger.Hug.HasFlag(Axes.Height);

    public float MinWidth => sizing.MinWidth;

    public float Width => Math.Max(sizing.MinWidth, Within(sizing.PreferredWidth ?? content?.PreferredWidth ?? rectangle.ExplicitSize.X));

    float Within(float width) => Math.Min(width, sizing.MaxWidth ?? width);

    public float HeightFor(float width)
    {
        width = Within(width);
        float most = sizing.MaxHeight ?? float.PositiveInfinity;
        float wanted = sizing.PreferredHeight
            ?? (content is Label text ? text.HeightFor(width, most) : content?.HeightFor(width))
            ?? rectangle.ExplicitSize.Y;
        return Math.Max(sizing.MinHeight, Math.Min(most, wanted));
    }

    public void Place(float x, float y, float width, float height)
    {
        float spare = width - Within(width);
        rectangle.Place(x + spare / 2, y, width - spare, height);
    }
}
