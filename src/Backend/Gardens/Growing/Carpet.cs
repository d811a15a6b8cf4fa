using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// A low cushion that closes with its neighbours to a carpet: mosses, thyme, phlox.
sealed record Carpet : Solid
{
    public Tone Leaves { get; init; } = "#4C8A3A #9CCB5C";
    public float Wide { get; init; } = 0.34f;
    public float Height { get; init; } = 0.1f;
    public float Leaf { get; init; } = 0.035f;
    public Blossom? Blossom { get; init; }
    public int Count { get; init; } = 40;

    public override void Shape(Sculpture work, Random random)
    {
        const int Cushions = 11;
        var mesh = work[Surfaces.Leaf];
        for (int i = 0; i < Cushions; i++)
        {
            float size = Wide * random.Between(0.3f, 0.42f);
            mesh.Leafy(Ways.Spread(i, Cushions, Wide * 0.85f, Height * 0.3f), new(size, Height * random.Between(0.65f, 0.95f), size), Leaf, Leaves, random);
        }
        for (int i = 0; i < Count && Blossom is not null; i++)
        {
            var at = Ways.Spread(i, Count, Wide * 1.05f);
            Blossom.Put(mesh, at with { Y = Height * (1.15f - at.LengthSquared() / Wide / Wide * 0.45f) }, at + new Vector3(0, Wide, 0), random);
        }
    }
}
