using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Ribbed columns and barrels, with arms or without.
sealed record Cactus : MeshForm
{
    public ColorRamp Skin { get; init; } = "#2F6B4C #7DB67A";
    public ColorRamp Spines { get; init; } = "#E8D9A8 #FFF6D8";
    public float Height { get; init; } = 2.6f;
    public float Thick { get; init; } = 0.24f;
    public int Ribs { get; init; } = 10;

    public int Arms { get; init; }

    /// Number of columns. All but the first are smaller.
    public int Columns { get; init; } = 1;

    public Blossom? Blossom { get; init; }
    public int Count { get; init; } = 5;

    /// Whether the smaller columns bloom, too.
    public bool Blooms { get; init; }

    /// Openness of the blossoms, from 0 for buds to 1 for full bloom.
    public float Open { get; init; } = 1;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Waxy];
        for (int i = 0; i < Columns; i++)
            Column(mesh, i == 0 ? default : Ways.Around(i * Ways.GoldenAngle, Thick * (1.5f + i * 0.12f)), Height * (i == 0 ? 1 : random.Between(0.4f, 0.8f)),
                Thick * (i == 0 ? 1 : random.Between(0.7f, 0.9f)), random, Blooms || i == 0);
        for (int i = 0; i < Arms; i++)
        {
            float y = Height * (0.34f + i * 0.13f), angle = i * 2.6f + 0.3f, reach = Thick * (2.3f - i * 0.15f), thick = Thick * 0.62f;
            Vector3 elbow = Ways.Around(angle, reach, y), shoulder = Ways.Around(angle, Thick * 0.6f, y - thick * 0.2f);
            mesh.Tube(
                [shoulder, elbow - new Vector3(0, thick * 0.25f, 0), elbow + Vector3.UnitY * thick], thick * 0.92f, thick * 0.98f,
                new(Skin.At(0.2f), Skin.At(0.5f)), 8);
            Column(mesh, elbow + Vector3.UnitY * thick * 0.4f, Height * random.Between(0.26f, 0.42f), thick, random, blooms: true);
        }
    }

    void Column(MeshBuilder mesh, Vector3 foot, float height, float thick, Random random, bool blooms)
    {
        const int Rings = 8;
        float dome = Math.Min(thick * 1.1f, height * 0.5f);
        Vector3 At(int side, int ring, float lift = 0)
        {
            float t = ring / (float)Rings, y = height * t, top = Math.Clamp((y - (height - dome)) / dome, 0, 1), low = Math.Clamp(1 - y / dome, 0, 1);
            float radius = thick * MathF.Sqrt(Math.Max(0, 1 - top * top)) * (1 - low * low * 0.22f) * (side % 2 == 0 ? 1 : 0.8f) + lift;
            return foot + Ways.Around(side * MathF.PI / Ribs, radius, y);
        }
        for (int ring = 0; ring < Rings; ring++)
            for (int side = 0; side < Ribs * 2; side++)
            {
                float t = (ring + 0.5f) / Rings;
                Color groove = Skin.At(t * 0.45f),
                    ridge = Skin.At(0.45f + t * 0.55f),
                    left = side % 2 == 0 ? ridge : groove,
                    right = side % 2 == 0 ? groove : ridge;
                Vector3 a = At(side, ring), b = At(side + 1, ring), c = At(side + 1, ring + 1), d = At(side, ring + 1);
                mesh.Triangle(a, b, c, left, right, right).Triangle(a, c, d, left, right, left);
                if (side % 2 != 0 || ring == 0) continue;
                Vector3 spine = At(side, ring, thick * 0.2f) + new Vector3(0, thick * 0.06f, 0), up = new(0, thick * 0.05f, 0);
                mesh.Triangle(a + up, a - up, spine, Spines.Low, Spines.Low, Spines.High);
            }
        for (int i = 0; i < Count && blooms && Blossom is not null; i++)
            Blossom.Put(
                mesh, foot + Ways.Around(i * MathF.Tau / Count + 0.4f, thick * 0.45f, height - dome * 0.12f),
                Ways.Around(i * MathF.Tau / Count + 0.9f, 0.6f, 1), random, i % 3 == 2 ? 0 : Open);
    }
}
