using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// Round below, drawn out to a point above.
sealed record Drop : Solid
{
    const int Rings = 26;

    public override void Shape(Sculpture work, Random random) => work[Surfaces.Mirror].Turned(default, [.. Enumerable.Range(0, Rings + 1).Select(static i =>
    {
        float t = i / (float)Rings, angle = t * MathF.PI;
        return (MathF.Max(0.5f * MathF.Sin(angle) * MathF.Pow(MathF.Max(0, MathF.Cos(angle / 2)), 0.85f), 0.0005f), 0.5f - 0.5f * MathF.Cos(angle) + t * t * 0.12f);
    })], "#3F93C9 #C4ECFF", 40, smooth: true);
}
