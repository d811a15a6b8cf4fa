namespace Hollyrest;

/// A short text on a background whose colour is set by code, such as a status or a price.
public class Pill : Component
{
    const float ShadowAlpha = 0.3f;

    readonly Label label = null!;

    // Those on the same object unless others are given.
    readonly Image? image;
    readonly ProceduralImageShadow? shadow;

    /// Resized to the width of the text, if the template's layout doesn't do that.
    readonly Rectangle? rect;
    readonly ContentSizeToText? contentSizeToText;

    /// Maximum luminance of a background with white text; on lighter ones, the text is dark. A template that shades the background can set a higher limit.
    public float MaxLuminanceForWhiteText { get; set; } = 0.3f;

    /// Space on each side of the text, in canvas units.
    public float Padding { get; set; } = 20;

    public void Set(string text, bool setWidth = false, float min = 0, float max = float.MaxValue)
    {
        label.Text = text;
        if (setWidth) SetPreferredWidth(min, max);
        contentSizeToText?.Adjust();
    }

    public void Set(string text, Color color, bool setWidth = false, float min = 0)
    {
        SetColor(color);
        Set(text, setWidth, min);
    }

    /// Makes the label itself as wide as its text, too.
    public void SetTextAndWidth(string text, bool setWidth = true, float min = 0)
    {
        TmpUtils.SetTextAndWidth(label, text);
        if (setWidth) SetPreferredWidth(min);
    }

    /// The maximum takes precedence over the minimum.
    public void SetPreferredWidth(float minWidth, float maxWidth = float.MaxValue) =>
        rect?.Width = MathF.Min(MathF.Max(label.PreferredWidth + 2 * Padding, minWidth), maxWidth);

    /// Colours the background, and makes the text white or dark, whichever can be read.
    public void SetColor(Color color)
    {
        (image ?? Get<Image>()).SetColor(color);
        label.Color = Styles.Get<Color>(color.Luminance > MaxLuminanceForWhiteText ? "ink" : "white");
        SetShadowColor(color, ShadowAlpha);
    }

    public void SetShadowColor(Color color, float opacity) => (shadow ?? Get<ProceduralImageShadow>())?.EffectColor = color.WithAlpha(opacity);
}
