namespace Hollyrest;

/// Standard timing and easing of popups, cards and other elements that enter or leave. The values are in Motion.xml.
public sealed class Motion
{
    public static Motion Settings => Templates.Read<Motion>("Motion") ?? new();

    public float SheetSeconds { get; set; }
    public Ease SheetEase { get; set; } = Ease.OutCubic;

    /// Hero element of a sheet, which scales up after a short delay and overshoots.
    public float HeroDelay { get; set; }
    public float HeroSeconds { get; set; }
    public float HeroScale { get; set; }
    public Ease HeroEase { get; set; } = Ease.OutBack;

    /// Cards with a staggered entrance: each rises by CardDistance, CardDelay seconds after the one before.
    public float CardSeconds { get; set; }
    public float CardDelay { get; set; }
    public float CardDistance { get; set; }
    public Ease CardEase { get; set; } = Ease.OutCubic;

    public float LeaveSeconds { get; set; }
    public Ease LeaveEase { get; set; } = Ease.InQuad;
}
