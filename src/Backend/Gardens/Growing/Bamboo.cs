using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

sealed record Bamboo : MeshForm
{
    public ColorRamp Canes { get; init; } = "#8E9A3C #D6CE6A";
    public ColorRamp Leaves { get; init; } = "#3F8A35 #A5D560";
    public float Height { get; init; } = 3;
    public int Count { get; init; } = 9;
    public float Spread { get; init; } = 0.35f;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        MeshBuilder canes = parts[StandardMaterials.Waxy], leaves = parts[StandardMaterials.Leaf];
        for (int i = 0; i < Count; i++)
        {
            var foot = Ways.Spread(i, Count, Spread);
            float tall = Height * random.Between(0.72f, 1.05f);
            var way = Ways.Arc(foot, foot * 1.2f + Vector3.UnitY * tall * 0.6f, foot * 2.1f + Vector3.UnitY * tall, 7);
            for (int joint = 0; joint + 1 < way.Length; joint++)
                canes.Tube([way[joint], way[joint + 1]], 0.032f - joint * 0.002f, 0.026f - joint * 0.002f, Canes, 5);
            for (int leaf = 0; leaf < 22; leaf++)
                leaves.Blade(
                    Ways.On(way, 0.42f + leaf * 0.026f), leaf * Ways.GoldenAngle + i,
                    new(random.Between(0.26f, 0.42f), 0.055f, 0.35f, 1.3f, 0.2f, 0.35f, Parts: 3), Leaves);
        }
    }
}
