namespace Hollyrest;

/// Makes a button or a pill as wide as its text, within limits. A text that is too long for them gets smaller letters.
public class ContentSizeToText : Component
{
    readonly Label? textTarget;
    readonly Rectangle? rect;

    /// Extra width, as a fraction of the text's width.
    public float OffsetTextMultiplier { get; set; } = 0.1f;
    public float MinWidth { get; set; } = 145;

    /// 0 for no limit.
    public float MaxWidth { get; set; } = 250;

    /// Between the text and each side of its own rectangle.
    public float Padding { get; set; } = 5;
    public bool ShrinkToFit { get; set; } = true;

    public void Adjust()
    {
        if (textTarget is null)
        {
            Output.Error("missing text target on " + Name);
            return;
        }
        if (textTarget.Rectangle.AnchorMin.X < textTarget.Rectangle.AnchorMax.X)
        {
            textTarget.Rectangle.SetLeft(Padding);
            textTarget.Rectangle.SetRight(Padding);
        }
        float width = textTarget.PreferredWidth * (1 + OffsetTextMultiplier);
        if (ShrinkToFit && MaxWidth > 0 && width > MaxWidth) (textTarget.MaxSize, textTarget.AutoSize) = (textTarget.Size, true);
        (rect ?? Rectangle).Width = Limit(width, MinWidth, MaxWidth);
    }

    internal static float Limit(float width, float min, float max) => width < min ? min : max > 0 ? MathF.Min(width, max) : width;
}
