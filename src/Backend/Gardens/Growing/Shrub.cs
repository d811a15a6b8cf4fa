using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Shrub made of one or several clouds of leaves, with or without blossoms.
sealed record Shrub : MeshForm
{
    public ColorRamp Leaves { get; init; } = "#35793A #86C552";
    public float Height { get; init; } = 0.8f;
    public float Wide { get; init; } = 0.5f;
    public int Clouds { get; init; } = 9;
    public float Leaf { get; init; } = 0.07f;

    /// Height of the trunk in metres; 0 for leaves down to the ground.
    public float Stem { get; init; }
    public ColorRamp Bark { get; init; } = "#5E4030 #8A6248";

    public Blossom? Blossom { get; init; }
    public int Count { get; init; } = 18;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Leaf];
        Vector3 middle = new(0, Stem + Height * 0.46f, 0), reach = new(Wide, Height * 0.5f, Wide);
        if (Clouds == 1) mesh.LeafyBall(middle, reach, Leaf, Leaves, random);
        for (int i = 0; i < Clouds && Clouds > 1; i++)
        {
            var away = Ways.SpreadOverBall(i, Clouds, 0.8f);
            float size = Wide * random.Between(0.42f, 0.54f);
            mesh.LeafyBall(
                middle + away * reach * 0.56f, new(size, Math.Min(size, Height * 0.4f), size), Leaf,
                new(Leaves.At(0.1f + away.Y * 0.2f), Leaves.At(0.8f + away.Y * 0.2f)), random);
        }
        if (Stem > 0) parts[StandardMaterials.Plain].Tube(Ways.Arc(default, new(0.04f, Stem * 0.5f, 0), middle), 0.045f, 0.03f, Bark, 6);
        for (int i = 0; i < Count && Blossom is not null; i++)
        {
            var away = Ways.SpreadOverBall(i, Count, 0.72f);
            Blossom.Put(
                mesh, middle + away * reach * random.Between(0.93f, 1.05f), away + new Vector3(0, 0.25f, 0), random,
                i % 7 == 6 ? 0.5f : 1, random.Between(0.85f, 1.1f));
        }
    }
}
