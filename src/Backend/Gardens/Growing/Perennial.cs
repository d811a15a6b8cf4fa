using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Arrangement of several blossoms along the upper part of a stem: all around it, or in two rows that face forwards.
readonly record struct Inflorescence(int Count, float Share = 0.6f, float Hang = 0.35f, float Taper = 0.5f, bool Forward = false);

/// Herbaceous plant: leaves that grow from the ground, and stems with flowers above them.
sealed record Perennial : MeshForm
{
    public float Height { get; init; } = 0.7f;
    public float Spread { get; init; } = 0.26f;
    public ColorRamp Green { get; init; } = "#3C8A3C #A3D65E";

    /// Shape and number of the leaves that grow from the ground.
    public LeafShape Leaf { get; init; } = new(0.3f, 0.06f, 0.95f, 1.05f);
    public int Leaves { get; init; } = 14;

    /// Length in metres of the stalks that carry these leaves; 0 for none.
    public float Stalk { get; init; }

    /// Share by which the innermost leaves are smaller than the outer ones, as in a rosette.
    public float Dwindle { get; init; }

    public bool Waxy { get; init; }

    /// Shape and number of the leaves along each stem.
    public LeafShape StemLeaf { get; init; } = new(0.16f, 0.05f, 0.7f, 0.8f, Parts: 3);
    public int StemLeaves { get; init; }

    /// Share of a stem below its first leaf.
    public float Bare { get; init; } = 0.08f;

    public Blossom? Blossom { get; init; }
    public int Stems { get; init; } = 7;
    public Inflorescence? Along { get; init; }
    public float Thick { get; init; } = 0.008f;

    /// How far the blossoms at the tips bow forwards, and whether they hang upside down.
    public float Bow { get; init; } = 0.5f;
    public bool Nods { get; init; }

    /// 0 has nothing but buds, 1 nothing but open blossoms.
    public float Open { get; init; } = 1;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        for (int i = 0; i < Leaves; i++) PutLeaf(parts[Waxy ? StandardMaterials.Waxy : StandardMaterials.Leaf], i, random);
        for (int i = 0; i < Stems; i++) Grow(parts[StandardMaterials.Leaf], i, random);
    }

    /// Adds a leaf from the ground. Inner leaves are more upright.
    void PutLeaf(MeshBuilder mesh, int i, Random random)
    {
        float angle = i * Ways.GoldenAngle, inner = i / (float)Leaves;
        var foot = Ways.Spread(i, Leaves, Spread * 0.35f);
        if (Stalk > 0)
        {
            var hand = foot + Ways.Around(angle, MathF.Cos(0.75f + inner * 0.75f), MathF.Sin(0.75f + inner * 0.75f)) * Stalk * random.Between(0.8f, 1.1f);
            mesh.Tube(Ways.Arc(foot, new(foot.X, hand.Y * 0.6f, foot.Z), hand, 3), Thick, Thick * 0.6f, Green, 3);
            foot = hand;
        }
        mesh.Blade(foot, angle, Leaf.Scale(random.Between(0.78f, 1.12f) * (1 - inner * Dwindle)) with { Rise = Leaf.Rise + inner * (0.4f + Dwindle) },
            new(Green.Low, Green.At(random.Between(0.7f, 1))));
    }

    void Grow(MeshBuilder mesh, int i, Random random)
    {
        float aside = i == 0 ? 0 : MathF.Sqrt(i / (float)Stems) * Spread;
        var tip = Ways.Around(i * Ways.GoldenAngle + 0.5f, aside, Height * (1 - aside / Spread * 0.24f) * random.Between(0.9f, 1.04f));
        if (Stems == 1) tip = new(0.02f, Height, 0);
        var way = Ways.Arc(new(tip.X * 0.3f, 0, tip.Z * 0.3f), new(tip.X * 0.45f, tip.Y * 0.65f, tip.Z * 0.45f), tip, 4);
        mesh.Tube(way, Thick, Thick * 0.7f, Green, 3);
        for (int leaf = 0; leaf < StemLeaves; leaf++)
            mesh.Blade(Ways.On(way, Bare + leaf * ((Along is { } on ? 1.04f - on.Share : 0.92f) - Bare) / StemLeaves), leaf * Ways.GoldenAngle + i,
                StemLeaf.Scale(1.1f - 0.4f * leaf / StemLeaves), new(Green.Low, Green.At(0.9f)));
        if (Blossom is null) return;
        if (Along is { } heads) PutAlong(mesh, way, heads, random);
        else
            Blossom.Put(
                mesh, tip, Nods ? new(tip.X, -1, tip.Z + Bow) : new(tip.X * 1.5f, 1, tip.Z * 1.5f + Bow), random,
                i < Open * Stems ? 1 : 0, random.Between(0.88f, 1.08f));
    }

    /// Adds the blossoms along a stem, of which the lowest open first.
    void PutAlong(MeshBuilder mesh, Vector3[] way, Inflorescence heads, Random random)
    {
        for (int i = 0; i < heads.Count; i++)
        {
            float t = (i + 0.5f) / heads.Count, open = Math.Clamp((Open * 1.25f - t) * 5, 0, 1);
            Vector3 at = Ways.On(way, 1 - heads.Share + t * heads.Share),
                away = Ways.Around(i * Ways.GoldenAngle) + new Vector3(0, float.Lerp(-heads.Hang * 1.6f, 0.9f, t * t), 0);
            if (heads.Forward) (at, away) = (at + new Vector3((i % 2 - 0.5f) * Blossom!.Size, 0, Blossom.Size * 0.3f), new(i % 2 - 0.3f, -heads.Hang, 1.3f));
            Blossom!.Put(mesh, at, away, random, open, (1 - t * heads.Taper) * (0.55f + 0.45f * open));
        }
    }
}
