namespace Hollyrest.Backend.Gardens;

/// Stylised drop, the symbol for water.
sealed record Drop : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        parts[StandardMaterials.Mirror].Lathe(default, [.. Enumerable.Range(0, 25).Select(static i =>
        {
            // Round below, drawn out to a point above.
            float t = i / 24f;
            return (
                0.5f * MathF.Sin(t * MathF.PI) * MathF.Pow(MathF.Max(0, MathF.Cos(t * MathF.PI / 2)), 0.85f),
                0.5f - 0.5f * MathF.Cos(t * MathF.PI) + t * t * 0.12f);
        })], "#0F68B4 #BFEAFF", 40, smooth: true);
        // Highlight, like the reflection of a window.
        parts[StandardMaterials.Plain].In(Ways.At(new(-0.045f, 0.5f, 0.36f), new(-20, -5, 12)),
            part => part.Ball(default, new(0.045f, 0.13f, 0.03f), "#F4FCFF #FFFFFF", random, bumps: 0));
    }
}
