using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A peacock whose tail is a border in full bloom.
sealed record Peacock : MeshForm
{
    static readonly ColorRamp leaves = "#1F6B3A #7CC552", stalk = "#3C7A3A #7DB950", blue = "#123C8C #3F8FE6";

    static readonly (float Reach, int Count, float Size, ColorRamp Petals, int Lobes)[] tail =
        [
            (0.55f, 9, 0.1f, "#F0A9BC #FFE9F0", 5), (0.86f, 13, 0.115f, "#D8527E #FFB4CC", 5),
            (1.18f, 16, 0.125f, "#6A3AC0 #B79CF8", 6), (1.52f, 17, 0.165f, "#1F56C8 #6CB0FF", 8),
        ];

    static readonly Ball[] body =
    [
        new(new(0, 0.7f, 0.12f), new(0.3f, 0.34f, 0.42f)), new(new(0, 0.98f, 0.42f), new(0.17f, 0.24f, 0.17f)),
        new(new(0, 1.24f, 0.5f), new(0.125f, 0.2f, 0.125f)),
        new(new(0, 1.46f, 0.52f), new(0.115f, 0.17f, 0.12f)), new(new(0, 1.64f, 0.56f), new(0.14f, 0.13f, 0.16f)),
    ];

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        SpreadTail(parts, random);
        var mesh = parts[StandardMaterials.Leaf];
        foreach (var (at, reach) in body) mesh.LeafyBall(at, reach, 0.06f, blue, random);
        for (int i = 0; i < 170; i++)
        {
            var (at, reach) = body[i % body.Length];
            var away = Ways.SpreadOverBall(i * 3 % 170, 170, 0.9f);
            if (away.Z > -0.2f)
                new Star { Petals = i % 6 == 0 ? "#DDEBFF #FFFFFF" : "#1F63D8 #7CC4FF", Eye = Color.Parse("#FFE08A"), Size = 0.045f }.Put(
                    mesh, at + away * reach * 1.02f, away, random);
        }
        ShapeHead(parts, random);
    }

    static void SpreadTail(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Leaf];
        Vector3 root = new(0, 0.72f, -0.28f);
        foreach (var (reach, count, size, petals, lobes) in tail)
            for (int i = 0; i < count; i++)
            {
                float angle = (i / (count - 1f) - 0.5f) * 3.55f;
                Vector3 away = new(MathF.Sin(angle), MathF.Cos(angle), 0), at = root + away * reach + new Vector3(0, 0, -reach * 0.16f);
                parts[StandardMaterials.Plain].Tube([root, at], 0.012f, 0.008f, stalk);
                mesh.LeafyBall(at - new Vector3(0, 0, 0.07f), new(size * 1.45f, size * 1.45f, 0.07f), 0.09f, leaves, random);
                mesh.LeafyBall(at - away * 0.16f - new Vector3(0, 0, 0.14f), new(0.15f, 0.15f, 0.05f), 0.09f, new(leaves.Low, leaves.At(0.55f)), random);
                new Clematis { Petals = petals, Size = size, Count = lobes }.Put(
                    mesh, at + new Vector3(0, 0, 0.05f), new(away.X * 0.18f, away.Y * 0.12f, 1), random, 1, random.Between(0.92f, 1.08f));
            }
    }

    static void ShapeHead(SubmeshBuilder parts, Random random)
    {
        var plain = parts[StandardMaterials.Plain];
        plain.In(Ways.Facing(new(0, 1.62f, 0.7f), new(0, -0.25f, 1)), static beak => beak.Lathe(default, [(0.05f, 0), (0, 0.15f)], "#D98A1E #FFC95A", 8));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            plain.Ball(new(side * 0.1f, 1.68f, 0.67f), new(0.036f, 0.04f, 0.03f), "#E8E2D0 #FFFFFF", random, bumps: 0);
            parts[StandardMaterials.Mirror].Ball(new(side * 0.102f, 1.68f, 0.69f), new(0.025f), "#1B1512 #3A2C24", random, bumps: 0);
        }
        for (int i = -2; i <= 2; i++)
        {
            Vector3 foot = new(i * 0.02f, 1.75f, 0.54f), tip = new(i * 0.075f, 1.98f - MathF.Abs(i) * 0.02f, 0.5f);
            plain.Tube([foot, tip], 0.007f, 0.007f, stalk);
            new Star { Count = 6, Petals = "#D8527E #FFC0D4", Eye = Color.Parse("#FFE08A"), Size = 0.05f }.Put(
                parts[StandardMaterials.Leaf], tip, new(i * 0.2f, 0.6f, 1), random);
        }
    }
}
