using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Overgrown beam from which the vine of the season pass hangs. Its blossoms hang in clusters in seasons that have such ones.
sealed record LeafyBeam(float Wide, Blossom Small, Blossom? Cluster) : MeshForm
{
    public ColorRamp Wood { get; init; } = "#B9B0A0 #FFFFFF";
    public ColorRamp Leaves { get; init; } = "#3F8A3C #B4DC6E";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        parts[StandardMaterials.Plain].Plank(default, new(Wide, 0.17f, 0.16f), Wood, 0.02f);
        var mesh = parts[StandardMaterials.Leaf];
        for (int i = 0; i < 46; i++)
        {
            // Leaves are dense at both ends, and leave the middle free for the vine.
            float side = i % 2 * 2 - 1,
                away = MathF.Pow(random.NextSingle(), 0.75f),
                x = side * (0.25f + away * (Wide / 2 - 0.2f)),
                size = random.Between(0.08f, 0.15f) * (0.75f + away * 0.5f);
            mesh.LeafyBall(new(x, random.Between(0.06f, 0.2f), random.Between(0.05f, 0.3f)), new(size * 1.3f, size, size), 0.075f, Leaves, random);
        }
        // Large leaves in the middle, where the vine begins.
        for (int i = 0; i < 34; i++)
        {
            float x = random.Between(-0.42f, 0.42f);
            var place = Matrix4x4.CreateRotationX(random.Between(0, 0.5f)) * Matrix4x4.CreateRotationZ(x * 2.4f + random.Between(-0.5f, 0.5f))
                * Matrix4x4.CreateTranslation(new(x, random.Between(0.02f, 0.2f) - MathF.Abs(x) * 0.1f, random.Between(0.12f, 0.3f)));
            mesh.In(place, leaf => Vine.Heart(leaf, random.Between(0.15f, 0.24f), i % 3 == 0 ? "#2C7A38 #6DB84A" : "#2C7A38 #9AD65C"));
        }
        foreach (var (x, y, size) in new[] { (-0.3f, 0.1f, 0.1f), (0.34f, 0.04f, 0.085f), (0.05f, 0.19f, 0.08f) })
            (Small with { Size = size }).Put(mesh, new(x, y, 0.36f), new(x, 0.2f, 1), random);
        if (Cluster is null)
        {
            for (int i = 0; i < 34; i++)
            {
                float side = i % 2 * 2 - 1, away = MathF.Pow((i + 0.5f) / 34, 0.8f), x = side * (0.4f + away * (Wide / 2 - 0.4f));
                Small.Put(
                    mesh, new(x, random.Between(-0.06f, 0.24f), random.Between(0.3f, 0.42f)),
                    new(random.Between(-0.5f, 0.5f), random.Between(-0.3f, 0.4f), 1), random, 1, random.Between(0.7f, 1.1f));
            }
            return;
        }
        for (int i = 0; i < 18; i++)
        {
            float side = i % 2 * 2 - 1, away = MathF.Pow((i + 0.5f) / 18, 0.7f), x = side * (0.36f + away * (Wide / 2 - 0.34f));
            Cluster.Put(
                mesh, new(x, random.Between(-0.04f, 0.04f), random.Between(0.14f, 0.34f)), new(random.Between(-0.08f, 0.08f), -1, 0), random, 1,
                random.Between(0.75f, 1.05f) * (0.55f + away * 0.8f));
        }
    }
}
