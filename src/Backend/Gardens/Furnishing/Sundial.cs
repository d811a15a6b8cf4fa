using System.Numerics;

namespace Hollyrest.Backend.Gardens;

sealed record Sundial : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        parts[StandardMaterials.Plain].Lathe(
            default,
            [(0.24f, 0), (0.24f, 0.08f), (0.17f, 0.12f), (0.11f, 0.2f), (0.1f, 0.62f), (0.16f, 0.72f), (0.22f, 0.76f), (0.22f, 0.81f)],
            MaterialColors.Limestone, 8);
        var brass = parts[StandardMaterials.Metal].Lathe(new(0, 0.81f, 0), [(0.18f, 0), (0.18f, 0.014f)], MaterialColors.Brass, 24);
        for (int i = 0; i < 12; i++)
            brass.Beam(Ways.Around(i * MathF.Tau / 12, 0.12f, 0.826f), Ways.Around(i * MathF.Tau / 12, 0.165f, 0.826f), 0.01f, 0.004f, "#5E4012 #8A6420");
        Vector3 foot = new(-0.03f, 0.826f, 0.1f), top = new(-0.03f, 0.99f, -0.09f), back = new(-0.03f, 0.826f, -0.09f), side = new(0.014f, 0, 0);
        brass.Triangle(foot, top, back, MaterialColors.Brass.At(0.4f)).Triangle(foot + side, top + side, back + side, MaterialColors.Brass.High)
            .Quad(foot, foot + side, top + side, top, MaterialColors.Brass.High, MaterialColors.Brass.High);
    }
}
