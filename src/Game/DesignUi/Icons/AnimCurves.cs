namespace Hollyrest;

/// How large the icons over the slots are on their way, from the start of each change to its end.
public sealed class AnimCurves
{
    public Curve SpawnerSelected { get; set; } = new();
    public Curve SpawnerIconIn { get; set; } = new();
    public Curve SpawnerIconOut { get; set; } = new();
}
