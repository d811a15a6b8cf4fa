namespace Hollyrest;

/// Makes something as wide as the longest of several texts, within limits.
public class ContentSizeToTextPadding : TextModifier
{
    readonly List<Label> textTargets = [];
    readonly Rectangle? rect;

    public float MinWidth { get; set; } = 145;

    /// 0 for no limit.
    public float MaxWidth { get; set; } = 250;

    /// Added to the width of the longest text.
    public int Padding { get; set; } = 5;

    public int GetMaxPreferredWidth() => textTargets.Max(static label => (int)label.PreferredWidth);

    public override void Adjust()
    {
        if (textTargets.Count == 0) Output.Error("missing text target on " + Name);
        else (rect ?? Rectangle).Width = ContentSizeToText.Limit(GetMaxPreferredWidth() + Padding, MinWidth, MaxWidth);
    }
}
