namespace Hollyrest;

/// A small number, or a sign, on a button or a tab.
public class Badge : Layout
{
    /// Counts from here on make the badge wider than a circle.
    const int MinWideCount = 100;

    readonly Image? image;
    readonly Label? counter;

    /// In the badge's own colour.
    readonly ProceduralImageShadow? shadow;

    /// Animation beside the badge that shows that the count has grown.
    readonly OwnedCountAnimation? ownedCountAnimation;

    /// The colour before the badge became blank; null while it isn't.
    Color? formerColor;

    /// Outline width of a badge with a number. A blank badge has no outline.
    float? outlineWidth;

    /// Colour of the badge while a zero is hidden.
    public Color ColorAtZero { get; set; } = Color.Clear;

    public int Count { get; set; }

    public float Height => Rectangle.Height;

    public override void OnCreate() => SetShadowColor(image?.Color ?? ColorAtZero);

    public void Set(int count, bool hideAtZero)
    {
        Count = Math.Max(0, count);
        bool blank = Count == 0 && hideAtZero;
        SetText(blank ? "" : Count.ToString(System.Globalization.CultureInfo.InvariantCulture));
        ShowOutline(!blank);
        if (blank) ShowBlank();
        else if (formerColor is { } color) SetColor(color);
        SetWidthToText(Count);
    }

    public void Set(string? textIcon, bool hideAtEmpty)
    {
        SetText(textIcon ?? "");
        bool blank = hideAtEmpty && string.IsNullOrEmpty(textIcon);
        ShowOutline(!blank);
        if (blank) Object.ActiveSelf = false;
        SetWidthToText(Count);
    }

    protected virtual void ShowBlank()
    {
        var color = formerColor ?? image?.Color;
        SetColor(ColorAtZero);
        formerColor = color;
    }

    void ShowOutline(bool shows)
    {
        if (image is not Box box) return;
        outlineWidth ??= box.OutlineWidth;
        box.OutlineWidth = shows ? outlineWidth.Value : 0;
    }

    public void SetColor(Color color)
    {
        formerColor = null;
        image.SetColor(color);
        SetShadowColor(color);
    }

    void SetShadowColor(Color color) => shadow?.EffectColor = color.WithAlpha(0.8f);

    /// A gradient takes precedence over the colour.
    public void SetGradient(Gradient? look) => (image as Box)?.Gradient = look;

    public void SetWidthToText(int count)
    {
        float width = Rectangle.Width = GetWidth(count);
        ownedCountAnimation?.SetItemCountContainerWidth(width);
    }

    public float GetWidth() => GetWidth(Count);
    public float GetWidth(int count) => count < MinWideCount ? Rectangle.Height : 1.4f * MathF.Max(counter?.PreferredWidth ?? 0, Rectangle.Height);

    public void SetTextColor(Color color) => counter.SetColor(color);

    void SetText(string text) => counter?.Text = text;
}
