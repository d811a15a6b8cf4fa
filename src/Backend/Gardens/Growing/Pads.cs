using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Water lilies: round leaves that float, with blossoms between them.
sealed record Pads : MeshForm
{
    public ColorRamp Leaves { get; init; } = "#3A8A46 #93CC5C";
    public float Pad { get; init; } = 0.17f;
    public int Count { get; init; } = 7;
    public float Spread { get; init; } = 0.46f;
    public Blossom? Blossom { get; init; }
    public int Blossoms { get; init; } = 2;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Waxy];
        for (int i = 0; i < Count; i++)
        {
            const int Sides = 11;
            Vector3 middle = Ways.Spread(i, Count, Spread, 0.012f + i % 3 * 0.004f);
            float size = Pad * random.Between(0.8f, 1.2f), turn = random.NextSingle() * MathF.Tau;
            // One side is left out: the notch of a lily pad.
            for (int side = 1; side < Sides; side++)
            {
                Vector3 At(int at) => middle + Ways.Around(turn + at * MathF.Tau / Sides, size, 0.012f * size / Pad);
                mesh.Triangle(middle, At(side), At(side + 1), Leaves.Low, Leaves.High, Leaves.At(0.8f));
            }
        }
        for (int i = 0; i < Blossoms && Blossom is not null; i++)
            Blossom.Put(mesh, Ways.Spread(i * 2 + 1, Count, Spread * 0.9f, 0.03f), Vector3.UnitY, random, 1, 1 - i * 0.15f);
    }
}
