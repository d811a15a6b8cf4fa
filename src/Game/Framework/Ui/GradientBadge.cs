namespace Hollyrest;

/// A badge that changes its whole ButtonStyle, not just its colour.
public class GradientBadge : Badge
{
    readonly ButtonStyle? gradient;

    public ButtonStyle? StyleAtZero { get; set; }

    public void SetStyle(ButtonStyle? style)
    {
        if (style is not null) gradient?.Set(style);
    }

    protected override void ShowBlank() => SetStyle(StyleAtZero);
}
