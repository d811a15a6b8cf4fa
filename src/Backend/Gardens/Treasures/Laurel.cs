using System.Numerics;

namespace Hollyrest.Backend.Gardens;

sealed record Laurel : MeshForm
{
    static readonly ColorRamp gold = "#C98A1C #FFE38A";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Metal];
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            for (int i = 0; i < 9; i++)
            {
                float angle = -1.35f + i * 0.3f;
                var at = new Vector3(side * MathF.Cos(angle) * 0.42f, 0.5f + MathF.Sin(angle) * 0.42f, 0);
                foreach (float lean in (ReadOnlySpan<float>)[-0.75f, 0.6f])
                    mesh.In(Matrix4x4.CreateTranslation(0, 0.1f, 0) * Matrix4x4.CreateRotationZ(side * (angle + lean)) * Matrix4x4.CreateTranslation(at),
                        leaf => leaf.Ball(default, new(0.045f, 0.115f, 0.025f), gold, random, bumps: 0));
            }
        mesh.Ball(new(0, 0.07f, 0.03f), new(0.06f), "#C9426B #F58AA4", random, bumps: 0);
    }
}
