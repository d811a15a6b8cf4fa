using System.Numerics;

namespace Hollyrest.Backend.Gardens;

sealed record BeeHive : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain].Plank(new(0, 0.36f, 0), new(0.62f, 0.05f, 0.5f), MaterialColors.Oak);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-1, -1), (-1, 1), (1, -1), (1, 1)])
            mesh.Beam(new(x * 0.27f, 0, z * 0.21f), new(x * 0.24f, 0.35f, z * 0.18f), 0.05f, 0.05f, MaterialColors.Oak);
        for (int i = 0; i < 10; i++)
        {
            float t = i / 9.5f, reach = 0.23f * MathF.Sqrt(1 - t * t * 0.98f);
            mesh.Lathe(
                new(0, 0.385f + i * 0.043f, 0), [(reach * 0.93f, 0), (reach, 0.012f), (reach, 0.034f), (reach * 0.9f, 0.046f)],
                i % 2 == 0 ? "#B5822E #EFC96E" : "#A07228 #DDB058", 16);
        }
        mesh.Ball(new(0, 0.46f, 0.2f), new(0.05f, 0.045f, 0.04f), "#3A2412 #4A3018", random, coarse: true);
        for (int i = 0; i < 5; i++)
            mesh.Ball(new Vector3(0.05f, 0.55f, 0.2f) + Ways.SpreadOverBall(i, 5) * 0.2f, new(0.014f, 0.01f, 0.01f), "#E8A81E #FFD23E", random, coarse: true);
    }
}
