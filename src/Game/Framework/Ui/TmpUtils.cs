namespace Hollyrest;

/// Fits labels, and what lies around them, to their texts.
public static class TmpUtils
{
    public static void SetTextAndResize(Label label, string text)
    {
        label.Text = text;
        SetWidth(label);
        SetHeight(label);
    }

    /// Returns the new width. The upper limit wins.
    public static float SetTextAndWidth(Label label, string text, float minSize = 0, float maxSize = float.MaxValue)
    {
        label.Text = text;
        return label.Rectangle.Width = MathF.Min(MathF.Max(label.PreferredWidth, minSize), maxSize);
    }

    public static float SetTextAndHeight(Label label, string text, float minSize = 0)
    {
        label.Text = text;
        return label.Rectangle.Height = MathF.Max(label.PreferredHeight, minSize);
    }

    public static float SetWidth(Label label) => label.Rectangle.Width = label.PreferredWidth;
    public static float SetHeight(Label label) => label.Rectangle.Height = label.PreferredHeight;

    public static void ForceFontSize(Label label, float size) => (label.AutoSize, label.Size) = (false, size);

    /// An estimate from the letters alone, without kerning and line breaks.
    public static float CalculateLabelSize(Label? label, float padding = 60)
    {
        if (label is null || label.Text.Length == 0) return padding;
        var font = label.Font;
        float spacing = font.Spacing + (label.Bold ? font.BoldSpacing : 0);
        return padding + label.Text
            .Select(letter => font.Advance(letter) is { } advance ? label.Size * 0.01f * spacing + label.Size / (font.Scale * font.PointSize) * advance : 0)
            .Sum();
    }

    public static float PreferredLabelWidth(Label label, float padding = 60) => label.PreferredWidth + padding;

    public static void SetTag(Label label, Rectangle rect, string s, float padding = 0, float min = 0) =>
        rect.Width = padding + padding + MathF.Max(min, SetTextAndWidth(label, s));
}
