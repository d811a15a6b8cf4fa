using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// A low cushion that closes with its neighbours to a carpet: mosses, thyme, phlox.
sealed record Carpet : MeshForm
{
    public ColorRamp Leaves { get; init; } = "#4C8A3A #9CCB5C";
    public float Wide { get; init; } = 0.34f;
    public float Height { get; init; } = 0.1f;
    public float Leaf { get; init; } = 0.035f;
    public Blossom? Blossom { get; init; }
    public int Count { get; init; } = 40;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Leaf];
        var cushions = new Cushion[11];
        for (int i = 0; i < cushions.Length; i++)
        {
            float size = Wide * random.Between(0.3f, 0.42f);
            cushions[i] = new(Ways.Spread(i, cushions.Length, Wide * 0.85f, Height * 0.3f), new(size, Height * random.Between(0.65f, 0.95f), size));
            mesh.LeafyBall(cushions[i].Middle, cushions[i].Reach, Leaf, Leaves, random);
        }
        for (int i = 0; i < Count && Blossom is not null; i++)
        {
            var place = Ways.Spread(i, Count, Wide * 1.05f);
            var below = cushions.MaxBy(cushion => cushion.HeightAt(place));
            float height = below.HeightAt(place);
            if (height <= 0) continue;
            var at = place with { Y = height + Leaf * 0.2f };
            Blossom.Put(mesh, at, at + below.NormalAt(at), random);
        }
    }

    readonly record struct Cushion(Vector3 Middle, Vector3 Reach)
    {
        /// Returns the height of the cushion's surface at a place, or 0 beside the cushion.
        public float HeightAt(Vector3 place)
        {
            var away = ((place - Middle) / Reach) with { Y = 0 };
            return away.LengthSquared() < 1 ? Middle.Y + Reach.Y * MathF.Sqrt(1 - away.LengthSquared()) : 0;
        }

        public Vector3 NormalAt(Vector3 surface) => Vector3.Normalize((surface - Middle) / (Reach * Reach));
    }
}
