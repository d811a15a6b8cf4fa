using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Natural rocks: a boulder with small stones at its foot, a standing stone, or a cairn.
sealed record Rocks : MeshForm
{
    public ColorRamp Stone { get; init; } = MaterialColors.Granite;
    public float Size { get; init; } = 0.45f;
    public int Stacked { get; init; }
    public bool Upright { get; init; }

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        if (Stacked > 0)
        {
            float y = 0;
            for (int i = 0; i < Stacked; i++)
            {
                float size = Size * (1 - i * 0.8f / Stacked), half = size * 0.34f;
                mesh.Ball(new(random.Between(-0.03f, 0.03f), y + half, random.Between(-0.03f, 0.03f)), new(size, half * 1.08f, size * 0.85f),
                    ColorRamp.Mix(Stone, MaterialColors.Limestone, random.NextSingle() * 0.6f), random, bumps: 0.05f);
                y += half * 1.9f;
            }
            return;
        }
        Rock(
            mesh, new(0, Size * (Upright ? 0.7f : 0.4f), 0),
            Upright ? new(Size * 0.62f, Size * 1.5f, Size * 0.45f) : new(Size * 1.2f, Size * 0.78f, Size),
            random);
        for (int i = 0; i < 3 && !Upright; i++)
        {
            float small = Size * random.Between(0.2f, 0.42f);
            Rock(mesh, Ways.Around(i * 2.2f + 0.4f, Size * 1.2f, small * 0.3f), new(small * 1.2f, small * 0.8f, small), random);
        }
    }

    /// Adds a stone with strong bumps, so that it looks broken rather than round.
    void Rock(MeshBuilder mesh, Vector3 at, Vector3 size, Random random) => mesh.Ball(at, size, Stone, random, bumps: 0.13f, floor: 0);
}
