namespace Hollyrest;

/// A few words on a colour that code chooses: a status, a price, an answer.
public class Pill : Component
{
    const float ShadowAlpha = 0.3f;

    readonly Label label = null!;

    // Those on the same object unless others are given.
    readonly Image? image;
    readonly ProceduralImageShadow? shadow;

    /// What takes on the width of the text, where the template doesn't see to that itself.
    readonly Rectangle? rect;
    readonly ContentSizeToText? contentSizeToText;

    /// White letters need a ground as dark as that, and every colour is; the grey of what is over isn't. A shade over it lets it be lighter.
    public float LightestForWhite { get; set; } = 0.3f;

    /// On each side of the text.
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

    /// The label itself becomes as wide as its text, too.
    public void SetTextAndWidth(string text, bool setWidth = true, float min = 0)
    {
        TmpUtils.SetTextAndWidth(label, text);
        if (setWidth) SetPreferredWidth(min);
    }

    /// The upper limit wins.
    public void SetPreferredWidth(float minWidth, float maxWidth = float.MaxValue) =>
        rect?.Width = MathF.Min(MathF.Max(label.PreferredWidth + 2 * Padding, minWidth), maxWidth);

    /// The letters are white where that can be read.
    public void SetColor(Color color)
    {
        (image ?? Get<Image>()).SetColor(color);
        label.Color = Styles.Get<Color>(color.Luminance > LightestForWhite ? "ink" : "white");
        SetShadowColor(color, ShadowAlpha);
    }

    public void SetShadowColor(Color color, float opacity) => (shadow ?? Get<ProceduralImageShadow>())?.EffectColor = color.WithAlpha(opacity);
}
