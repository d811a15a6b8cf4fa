namespace Hollyrest;

/// How things arrive and leave. The values stand in Motion.xml.
public sealed class Motion
{
    public static Motion Settings => Templates.Read<Motion>("Motion") ?? new();

    /// A sheet rises from the lower edge.
    public float SheetSeconds { get; set; }
    public Ease SheetEase { get; set; } = Ease.OutCubic;

    /// What it is about comes a little later, and a little too far.
    public float HeroDelay { get; set; }
    public float HeroSeconds { get; set; }
    public float HeroScale { get; set; }
    public Ease HeroEase { get; set; } = Ease.OutBack;

    /// Cards rise into their places, one after the other.
    public float CardSeconds { get; set; }
    public float CardDelay { get; set; }
    public float CardDistance { get; set; }
    public Ease CardEase { get; set; } = Ease.OutCubic;

    /// Whatever leaves is gone soon.
    public float LeaveSeconds { get; set; }
    public Ease LeaveEase { get; set; } = Ease.InQuad;
}
