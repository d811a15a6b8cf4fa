using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Round wall mirror in a frame of rays. It touches the wall at z = 0.
sealed record WallMirror : MeshForm
{
    public ColorRamp Frame { get; init; } = MaterialColors.Brass;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var middle = new Vector3(0, 1.35f, 0.035f);
        parts[StandardMaterials.Mirror].In(
            Ways.Facing(middle, Vector3.UnitZ), static part => part.Lathe(default, [(0.3f, 0), (0.29f, 0.004f)], "#8FB4C8 #D6EAF2", 28));
        parts[StandardMaterials.Metal].In(Ways.Facing(middle, Vector3.UnitZ), part =>
        {
            part.Tube([.. Enumerable.Range(0, 29).Select(static i => Ways.Around(i * MathF.Tau / 28, 0.31f))], 0.026f, 0.026f, Frame, 6);
            for (int i = 0; i < 24; i++)
                part.Beam(
                    Ways.Around(i * MathF.Tau / 24, 0.33f, -0.01f),
                    Ways.Around(i * MathF.Tau / 24, i % 2 == 0 ? 0.52f : 0.44f, -0.01f), 0.022f, 0.012f, Frame);
        });
    }
}
