namespace Hollyrest;

/// Scale of the slot icons over the course of each animation, whose time runs from 0 to 1.
public sealed class AnimCurves
{
    public Curve SpawnerSelected { get; set; } = new();
    public Curve SpawnerIconIn { get; set; } = new();
    public Curve SpawnerIconOut { get; set; } = new();
}
