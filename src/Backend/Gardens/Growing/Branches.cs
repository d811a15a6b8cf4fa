using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Tree with visible branches, which fork repeatedly and carry leaves and blossoms only at their ends.
sealed record Branches : MeshForm
{
    public ColorRamp Bark { get; init; } = "#5E4A3E #94785F";
    public float Height { get; init; } = 2.8f;
    public float Thick { get; init; } = 0.1f;
    public int Forks { get; init; } = 4;

    /// Angle between a branch and its forks in degrees, and their thickness relative to the branch.
    public float Open { get; init; } = 36;
    public float Thin { get; init; } = 0.66f;

    public ColorRamp Leaves { get; init; } = "#4F8F3E #A6D468";
    public float Cloud { get; init; }

    /// Shape of the leaves in the rosette at the end of each branch; null for none.
    public LeafShape? Rosette { get; init; }
    public int Count { get; init; } = 14;

    public Blossom? Blossom { get; init; }
    public int Blossoms { get; init; } = 2;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        parts[StandardMaterials.Plain].Lathe(
            new(0, -0.03f, 0), [(Thick * 1.9f, 0), (Thick * 1.25f, Thick), (Thick * 0.9f, Thick * 2.2f)], new(Bark.Low, Bark.At(0.2f)), 7);
        Grow(parts, Vector3.Zero, Vector3.UnitY, Height * 0.36f, Thick, 0, 0.3f, random);
    }

    void Grow(SubmeshBuilder parts, Vector3 from, Vector3 way, float length, float thick, int fork, float turn, Random random)
    {
        var to = from + way * length;
        float low = fork / (float)(Forks + 1);
        parts[StandardMaterials.Plain].Tube([from, to + way * thick * 0.4f], thick, thick * (Thin + 1) / 2, new(Bark.At(low), Bark.At(low + 1f / Forks)), 6);
        if (fork == Forks)
        {
            End(parts[StandardMaterials.Leaf], to + way * thick * 0.5f, way, random);
            return;
        }
        int branches = fork == 0 ? 3 : 2;
        for (int i = 0; i < branches; i++)
        {
            float angle = turn + i * MathF.Tau / branches, open = Open * random.Between(0.7f, 1.15f) * MathF.PI / 180;
            var aside = Vector3.TransformNormal(Ways.Around(angle, MathF.Sin(open), MathF.Cos(open)), Ways.Facing(default, way));
            // Branches bend upwards, towards the light.
            Grow(
                parts, to, Vector3.Normalize(aside + new Vector3(0, 0.18f, 0)), length * random.Between(0.66f, 0.84f),
                thick * Thin, fork + 1, angle + 1.4f, random);
        }
    }

    void End(MeshBuilder mesh, Vector3 at, Vector3 way, Random random)
    {
        if (Cloud > 0) mesh.LeafyBall(at, new Vector3(1, 0.8f, 1) * Cloud * random.Between(0.85f, 1.15f), Cloud * 0.42f, Leaves, random);
        if (Rosette is { } leaf)
        {
            mesh.Ball(at, new(leaf.Length * 0.24f), Leaves, random, coarse: true);
            mesh.In(Ways.Facing(at, way), part =>
            {
                for (int i = 0; i < Count; i++)
                    part.Blade(
                        Vector3.Zero, i * Ways.GoldenAngle, leaf with { Rise = leaf.Rise + i * 1.1f / Count },
                        new(Leaves.Low, Leaves.At(random.Between(0.7f, 1))));
            });
        }
        for (int i = 0; i < Blossoms && Blossom is not null; i++)
            Blossom.Put(
                mesh,
                at + way * Blossom.Size * 0.3f + Ways.Around(i * Ways.GoldenAngle + at.X * 9, Blossom.Size * (Blossoms > 1 ? 0.75f : 0)),
                way + new Vector3(0, 0.4f, 0.2f), random);
    }
}
