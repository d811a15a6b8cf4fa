namespace Hollyrest;

/// Follows the width or the height of another rectangle, within limits.
public class SizeMatcher : Component
{
    /// Smaller changes don't trigger another layout pass.
    const float MinChange = 1;

    readonly Rectangle? toMatch;
    float previousWidth = -1, previousHeight = -1;

    public bool ShowLogs { get; set; }

    public bool MatchWidth { get; set; }
    public float WidthPadding { get; set; }
    public float MinWidth { get; set; }
    public float MaxWidth { get; set; } = float.MaxValue;

    public bool MatchHeight { get; set; }
    public float HeightPadding { get; set; }
    public float MinHeight { get; set; }
    public float MaxHeight { get; set; } = float.MaxValue;

    public override void OnUpdate() => MatchSize();

    public void MatchSize()
    {
        if (toMatch is null || Object.Get<Sizing>() is not { } sizing) return;
        var size = toMatch.SizeDelta;
        if (MatchWidth && MathF.Abs(previousWidth - size.X) > MinChange)
        {
            if (ShowLogs) Output.Info($"[SizeMatcher] {Name} matching width of {toMatch.Object.Name}: {size.X} (previous {previousWidth}, current {size.X})");
            float width = Limit(size.X + WidthPadding, MinWidth, MaxWidth);
            (sizing.PreferredWidth, previousWidth) = (width, size.X);
            Rectangle.SizeDelta = Rectangle.SizeDelta with { X = width };
        }
        if (MatchHeight && MathF.Abs(previousHeight - size.Y) > MinChange)
        {
            if (ShowLogs) Output.Info($"[SizeMatcher] {Name} matching height of {toMatch.Object.Name}: {size.Y} (previous {previousHeight})");
            float height = Limit(size.Y + HeightPadding, MinHeight, MaxHeight);
            (sizing.PreferredHeight, previousHeight) = (height, size.Y);
            Rectangle.SizeDelta = Rectangle.SizeDelta with { Y = height };
        }
    }

    static float Limit(float value, float min, float max) => value < min ? min : MathF.Min(value, max);
}
