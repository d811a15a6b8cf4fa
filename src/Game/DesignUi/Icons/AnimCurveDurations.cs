namespace Hollyrest;

/// Durations of the slot icons' animations, in seconds.
public sealed class AnimCurveDurations
{
    public float SpawnerSelectDuration { get; set; } = 0.85f;
    public float SpawnerEntryDuration { get; set; } = 2.3f;
    public float SpawnerVisibilityInDuration { get; set; } = 0.5f;
    public float SpawnerVisiblityOutDuration { get; set; } = 0.5f;
}
