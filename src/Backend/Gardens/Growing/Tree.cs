using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A trunk whose limbs carry clouds of leaves, light on top and dark inside.
sealed record Tree : MeshForm
{
    public ColorRamp Leaves { get; init; } = "#3F8A35 #8CCB50";
    public ColorRamp Bark { get; init; } = "#5E4030 #8A6248";

    /// Crown in metres: the height at which it begins, its own height, and its radius.
    public float Foot { get; init; } = 1.7f;
    public float Tall { get; init; } = 2.8f;
    public float Wide { get; init; } = 1.5f;

    /// Number of leaf clouds that make up the crown, and the radius of each in metres.
    public int Clouds { get; init; } = 22;
    public float Cloud { get; init; } = 0.62f;
    public float Leaf { get; init; } = 0.2f;

    /// Shape of the crown: broadest at its bottom above 0, and at its top below 0.
    public float Skirt { get; init; }

    public int Trunks { get; init; } = 1;
    public float Thick { get; init; } = 0.15f;
    public float Lean { get; init; } = 0.08f;

    /// Blossoms or fruits on the crown.
    public Blossom? Dots { get; init; }
    public int DotCount { get; init; } = 26;

    /// Length in metres of the twigs that hang from the crown of a weeping tree.
    public float Weeps { get; init; }

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        Vector3[] clouds = [.. Enumerable.Range(0, Clouds).Select(i => CloudAt(i, random))];
        for (int i = 0; i < Trunks; i++) PutTrunk(parts[StandardMaterials.Plain], i, clouds, random);
        var crown = parts[StandardMaterials.Crown];
        foreach (var at in clouds)
        {
            float up = (at.Y - Foot) / Tall, size = Cloud * random.Between(0.85f, 1.15f);
            crown.LeafyBall(at, new(size, size * 0.82f, size), Leaf, new(Leaves.At(up * 0.4f), Leaves.At(0.45f + up * 0.55f)), random);
            if (Weeps > 0) PutTwigs(crown, at, size, random);
        }
        for (int i = 0; i < DotCount && Dots is not null; i++)
        {
            var at = clouds[i % Clouds];
            var away = Vector3.Normalize(at - new Vector3(0, Foot + Tall * 0.4f, 0) + Ways.SpreadOverBall(i, DotCount) * Cloud);
            Dots.Put(crown, at + away * Cloud * 0.86f, away, random);
        }
    }

    Vector3 CloudAt(int i, Random random)
    {
        var away = Ways.SpreadOverBall(i, Clouds, 0.94f);
        float reach = (i % 4 == 3 ? 0.45f : 0.82f) * random.Between(0.9f, 1.06f), skirt = 1 - Skirt * away.Y * 0.6f, half = Tall / 2 - Cloud * 0.7f;
        return new(away.X * (Wide - Cloud * 0.5f) * reach * skirt, Foot + Tall / 2 + away.Y * half, away.Z * (Wide - Cloud * 0.5f) * reach * skirt);
    }

    void PutTrunk(MeshBuilder mesh, int i, Vector3[] clouds, Random random)
    {
        float angle = i * Ways.GoldenAngle + 0.4f, thick = Thick / MathF.Sqrt(Trunks);
        Vector3 foot = Trunks == 1 ? default : Ways.Around(angle, Thick * 1.2f), fork = Ways.Around(angle, Lean + (Trunks - 1) * 0.12f, Foot + Tall * 0.12f);
        var way = Ways.Arc(foot, (foot + fork) / 2 + Ways.Around(angle + 2, Lean), fork, 4);
        mesh.Lathe(foot with { Y = -0.03f }, [(thick * 1.9f, 0), (thick * 1.3f, thick), (thick * 0.9f, thick * 2.4f)], new(Bark.Low, Bark.At(0.3f)), 7)
            .Tube(way, thick * 1.05f, thick * 0.68f, Bark, 7);
        foreach (var cloud in clouds.Where((_, n) => n % Trunks == i && n % 3 == 0).Take(6))
            mesh.Tube(
                Ways.Arc(fork - new Vector3(0, thick, 0), new(cloud.X * 0.3f, float.Lerp(fork.Y, cloud.Y, 0.6f), cloud.Z * 0.3f), cloud, 3),
                thick * 0.6f, thick * 0.22f, Bark, 5);
    }

    void PutTwigs(MeshBuilder mesh, Vector3 at, float size, Random random)
    {
        const int Twigs = 9;
        for (int i = 0; i < Twigs; i++)
        {
            var foot = at + Ways.Around(i * MathF.Tau / Twigs + at.X, size * 0.85f, -size * 0.1f);
            float length = Weeps * random.Between(0.6f, 1.1f) * Math.Min(1, at.Y / (Foot + Tall * 0.5f));
            mesh.Blade(foot, i * MathF.Tau / Twigs + at.X, new(length, Leaf * 1.1f, -0.7f, 0.9f, 0.3f, 0.6f, Parts: 3), new(Leaves.At(0.75f), Leaves.At(0.3f)));
        }
    }
}
