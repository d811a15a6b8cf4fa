namespace Hollyrest;

/// A small number, or a sign, on a button or a tab.
public class Badge : Layout
{
    /// Numbers from here on need more room than a circle has.
    const int Wide = 100;

    readonly Image? image;
    readonly Label? counter;
    readonly SceneObject? outline;

    /// Says beside the badge that the count has grown.
    readonly OwnedCountAnimation? ownedCountAnimation;

    /// What it had before it became blank.
    Color? formerColor;

    /// Takes the place of the colour when a zero isn't shown.
    public Color ColorAtZero { get; set; } = Color.Clear;

    /// What was set last; never below zero.
    public int Count { get; set; }

    public float Height => Rectangle.Height;

    public void Set(int count, bool hideAtZero)
    {
        Count = Math.Max(0, count);
        bool blank = Count == 0 && hideAtZero;
        SetText(blank ? "" : Count.ToString(System.Globalization.CultureInfo.InvariantCulture));
        if (blank) ShowBlank();
        else if (formerColor is { } color)
        {
            SetColor(color);
            outline.SafeSetActive(true);
        }
        SetWidthToText(Count);
    }

    public void Set(string? textIcon, bool hideAtEmpty)
    {
        SetText(textIcon ?? "");
        if (string.IsNullOrEmpty(textIcon) && hideAtEmpty)
        {
            Object.ActiveSelf = false;
            outline.SafeSetActive(false);
        }
        SetWidthToText(Count);
    }

    protected virtual void ShowBlank()
    {
        var color = formerColor ?? image?.Color;
        SetColor(ColorAtZero);
        formerColor = color;
        outline.SafeSetActive(false);
    }

    public void SetColor(Color color)
    {
        formerColor = null;
        image.SetColor(color);
    }

    public void SetWidthToText(int count)
    {
        float width = Rectangle.Width = GetWidth(count);
        ownedCountAnimation?.SetItemCountContainerWidth(width);
    }

    public float GetWidth() => GetWidth(Count);
    public float GetWidth(int count) => count < Wide ? Rectangle.Height : 1.4f * MathF.Max(counter?.PreferredWidth ?? 0, Rectangle.Height);

    public void SetTextColor(Color color) => counter.SetColor(color);

    void SetText(string text) => counter?.Text = text;
}
