using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Clipped hedge of the given length in metres.
sealed record Hedge(float Length) : MeshForm
{
    public ColorRamp Leaves { get; init; } = "#1F5636 #5FA84A";
    public float Height { get; init; } = 1.5f;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        int clouds = (int)(Length * 5);
        parts[StandardMaterials.Plain].Plank(new(0, Height * 0.37f, -0.05f), new(Length, Height * 0.74f, 0.4f), new(Leaves.Low, Leaves.At(0.25f)));
        for (int i = 0; i < clouds; i++)
        {
            float up = i * 0.618034f % 1, size = random.Between(0.27f, 0.42f);
            var at = new Vector3(((i + 0.5f) / clouds - 0.5f) * Length, 0.2f + up * (Height - 0.35f), random.Between(0.05f, 0.22f) - up * 0.2f);
            parts[StandardMaterials.Crown].LeafyBall(at, new(size * 1.15f, size, size), 0.15f, new(Leaves.At(up * 0.3f), Leaves.At(0.4f + up * 0.6f)), random);
        }
    }
}
