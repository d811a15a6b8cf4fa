using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Palm with feathers or fans as leaves. Without a trunk, it is a fern.
sealed record Palm : MeshForm
{
    public ColorRamp Leaves { get; init; } = "#2F7F3C #9BCB52";
    public ColorRamp Bark { get; init; } = "#7A604A #B39878";
    public float Trunk { get; init; } = 3;
    public float Thick { get; init; } = 0.11f;
    public float Lean { get; init; } = 0.35f;
    public int Fronds { get; init; } = 15;
    public float Length { get; init; } = 1.6f;

    /// Length of each leaflet relative to the frond.
    public float Feather { get; init; } = 0.3f;

    /// Whether the leaves are fans instead of feathers.
    public bool Fans { get; init; }

    /// Angles in radians: how steeply the youngest and the oldest frond rise, and how far all of them bend over.
    public float Rise { get; init; } = 1.2f;
    public float Lowest { get; init; } = -0.1f;
    public float Bend { get; init; } = 1.9f;

    public ColorRamp? Fruit { get; init; }

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var top = new Vector3(Lean, Trunk, 0);
        if (Trunk > 0) PutTrunk(parts[StandardMaterials.Plain], top);
        var mesh = parts[StandardMaterials.Leaf];
        for (int i = 0; i < Fronds; i++)
        {
            float young = i / (float)Fronds, angle = i * Ways.GoldenAngle, rise = float.Lerp(Lowest, Rise, young);
            if (Fans) Fan(mesh, top, angle, rise, young);
            else Frond(mesh, top, angle, rise, Length * random.Between(0.88f, 1.06f), young);
        }
        for (int i = 0; i < 7 && Fruit is { } fruit; i++)
            mesh.Ball(top + Ways.Around(i * Ways.GoldenAngle, 0.16f, -0.16f - i % 3 * 0.07f), new(0.085f), fruit, random, coarse: true);
    }

    /// Builds the trunk from rings, the scars of old leaves.
    void PutTrunk(MeshBuilder mesh, Vector3 top)
    {
        var way = Ways.Arc(default, new(0, Trunk * 0.5f, 0), top, 9);
        for (int i = 0; i + 1 < way.Length; i++) mesh.Tube([way[i], way[i + 1]], Thick * (1.1f - i * 0.03f), Thick * (0.9f - i * 0.03f), Bark, 7);
        mesh.Lathe(new(0, -0.04f, 0), [(Thick * 1.7f, 0), (Thick * 1.05f, Thick * 2)], Bark, 7);
    }

    void Frond(MeshBuilder mesh, Vector3 foot, float angle, float rise, float length, float young)
    {
        const int Pairs = 9;
        Vector3 away = Ways.Around(angle), across = new(-away.Z, 0, away.X), at = foot;
        for (int i = 0; i <= Pairs; i++)
        {
            float t = i / (float)Pairs, slope = rise - Bend * t * (0.6f + 0.4f * t);
            var along = away * MathF.Cos(slope) + Vector3.UnitY * MathF.Sin(slope);
            var next = at + along * length / (Pairs + 1);
            Vector3 up = Vector3.Cross(across, along), hang = along * 0.55f - up * 0.35f;
            float leaflet = length * Feather * MathF.Sin(0.35f + t * 2.5f);
            ColorRamp tone = new(Leaves.At(0.1f + young * 0.3f), Leaves.At(0.6f + young * 0.4f));
            Color low = tone.At(t * 0.4f), high = tone.High;
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                Vector3 tip = at + (across * side + hang) * leaflet;
                mesh.Triangle(at, next, tip, low, low, high);
            }
            at = next;
        }
    }

    void Fan(MeshBuilder mesh, Vector3 foot, float angle, float rise, float young)
    {
        const int Fingers = 9;
        Vector3 away = Ways.Around(angle),
            across = new(-away.Z, 0, away.X),
            along = away * MathF.Cos(rise) + Vector3.UnitY * MathF.Sin(rise),
            hand = foot + along * Length * 0.5f;
        mesh.Tube([foot, hand], 0.014f, 0.01f, Leaves, 3);
        Color low = Leaves.At(0.2f), high = Leaves.At(0.6f + young * 0.4f);
        for (int i = 0; i < Fingers; i++)
        {
            Vector3 Finger(float at, float reach) =>
                hand + (along * MathF.Cos(at) + across * MathF.Sin(at)) * Length * reach - Vector3.UnitY * reach * reach * Length * 0.25f;
            float turn = (i - (Fingers - 1) / 2f) * 0.34f;
            Vector3 left = Finger(turn - 0.17f, 0.32f),
                right = Finger(turn + 0.17f, 0.32f),
                tip = Finger(turn, 0.56f),
                fold = Finger(turn, 0.3f) + Vector3.UnitY * 0.03f;
            mesh.Triangle(hand, left, fold, low, high, high).Triangle(hand, fold, right, low, high, low)
                .Triangle(left, tip, fold, high, high, high).Triangle(fold, tip, right, high, high, low);
        }
    }
}
