using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Bough at the upper edge of a garden's picture. It fills the sky of tall pictures, and wide ones don't reach up to it.
sealed record Overhang(ColorRamp Leaves) : MeshForm
{
    public Blossom? Blossom { get; init; }

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var way = Ways.Arc(new(-4, 1.2f, 0), new(-0.6f, 0.7f, 0), new(0.9f, -0.15f, 0), 8);
        parts[StandardMaterials.Plain].Tube(way, 0.11f, 0.02f, "#4E352C #7A5546", 6);
        for (int i = 0; i < 13; i++)
        {
            float t = 0.25f + (i + 1) * 0.75f / 13, size = random.Between(0.3f, 0.44f) * (1.15f - t * 0.5f);
            parts[StandardMaterials.Crown].LeafyBall(
                Ways.On(way, t) + new Vector3(random.Between(-0.2f, 0.2f), random.Between(-0.05f, 0.25f), random.Between(-0.35f, 0.35f)),
                new(size * 1.2f, size * 0.8f, size), 0.1f, Leaves, random);
        }
        for (int i = 0; i < 60 && Blossom is not null; i++)
            Blossom.Put(
                parts[StandardMaterials.Crown],
                Ways.On(way, 0.3f + i * 0.7f / 60) + Ways.SpreadOverBall(i, 60) * new Vector3(0.5f, 0.42f, 0.55f),
                Ways.SpreadOverBall(i, 60), random);
    }
}
