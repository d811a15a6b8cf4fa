using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Vine around a rope, for the season pass. Its geometry repeats every Round metres, so that a picture of that height can be tiled.
sealed record Vine : MeshForm
{
    const float Turns = 4.4f;
    const int LeavesInRound = 110, BlossomsInRound = 10, Rounds = 3;

    public const float Round = MathF.Tau * 2 / Turns;

    /// Whether there is only the rope, for the part that the vine hasn't reached.
    public bool IsBare { get; init; }

    public ColorRamp Green { get; init; } = "#2C7A38 #8FD052";
    public Blossom Small { get; init; } = new Clematis { Size = 0.085f, Count = 5 };

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        foreach (float turn in (ReadOnlySpan<float>)[0, MathF.Tau / 3, MathF.Tau * 2 / 3])
            parts[StandardMaterials.Cloth].Tube(
                [.. Enumerable.Range(0, 110 * Rounds)
                    .Select(i =>
                        new Vector3(MathF.Cos(i * MathF.Tau / 10 + turn) * 0.014f, -i * Round / 110, MathF.Sin(i * MathF.Tau / 10 + turn) * 0.014f))],
                0.014f, 0.014f, "#B28F5C #F0D9AC", 5);
        if (IsBare) return;
        var mesh = parts[StandardMaterials.Leaf];
        mesh.Tube([.. Enumerable.Range(0, 100 * Rounds + 1).Select(static i => Around(i * Round / 100))], 0.026f, 0.026f, "#4E6E34 #8FC455", 7)
            .Tube(
                [.. Enumerable.Range(0, 100 * Rounds + 1).Select(static i => Around(i * Round / 100, 2.4f) - new Vector3(0, 0, 0.02f))],
                0.016f, 0.016f, "#4E6E34 #8FC455", 6);
        for (int i = 0; i < LeavesInRound * Rounds; i++) PutLeaf(mesh, i * Round / LeavesInRound, i % 2 * 2 - 1, new(i % LeavesInRound));
        for (int i = 0; i < BlossomsInRound * Rounds; i++)
        {
            var own = new Random(i % BlossomsInRound + 50);
            Small.Put(
                mesh,
                Around((i + 0.5f) * Round / BlossomsInRound) + new Vector3(own.Between(-0.12f, 0.12f), 0, 0.17f),
                new(own.Between(-0.6f, 0.6f), 0.1f, 1), own, 1, own.Between(0.85f, 1.2f));
        }
    }

    /// Adds a leaf that hangs to one side, -1 or 1, with its upper side towards the viewer.
    void PutLeaf(MeshBuilder mesh, float at, int side, Random random)
    {
        float size = random.Between(0.13f, 0.21f), lean = side * random.Between(0.3f, 1.7f), near = random.NextSingle();
        Vector3 stalk = Around(at), foot = stalk + new Vector3(MathF.Sin(lean) * 0.07f, 0.02f, 0.02f + near * 0.13f);
        mesh.Tube([stalk, foot], 0.006f, 0.005f, Green, 3);
        var place = Matrix4x4.CreateRotationX(random.Between(0.05f, 0.6f)) * Matrix4x4.CreateRotationZ(lean)
            * Matrix4x4.CreateRotationY(random.Between(-0.35f, 0.35f)) * Matrix4x4.CreateTranslation(foot);
        // Leaves at the back are darker, as if shaded by the others.
        ColorRamp tone = near < 0.45f ? (ColorRamp)"#174A26 #2F7E38" : new(Green.At(0.05f), Green.At(random.Between(0.55f, 1.1f)));
        mesh.In(place, leaf => Heart(leaf, size, tone));
    }

    /// Adds a heart-shaped leaf that hangs down from the origin.
    public static void Heart(MeshBuilder mesh, float size, ColorRamp tone)
    {
        // Points on the rim, each with the height of its counterpart on the midrib.
        (float X, float Y, float Rib)[] edge =
        [
            (0, 0, 0), (0.2f, 0.17f, -0.02f), (0.42f, 0.1f, -0.1f), (0.53f, -0.14f, -0.28f),
            (0.44f, -0.46f, -0.52f), (0.22f, -0.8f, -0.82f), (0, -1.12f, -1.12f),
        ];
        for (int i = 0; i + 1 < edge.Length; i++)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                var (from, to) = (edge[i], edge[i + 1]);
                Vector3 a = Bent(0, from.Rib), b = Bent(0, to.Rib), c = Bent(to.X * side, to.Y), d = Bent(from.X * side, from.Y);
                Color rim = side > 0 ? tone.High : tone.At(0.72f), rib = tone.At(0.45f);
                mesh.Triangle(a, b, c, rib, rib, rim).Triangle(a, c, d, rib, rim, rim);
            }

        // Folded along its rib, its tip bent back
        Vector3 Bent(float x, float y) => new Vector3(x, y, MathF.Abs(x) * 0.34f - MathF.Pow(MathF.Max(0, -y), 2) * 0.22f) * size;
    }

    static Vector3 Around(float down, float turn = 0) => new(MathF.Sin(down * Turns + turn) * 0.1f, -down, MathF.Cos(down * Turns + turn) * 0.05f + 0.03f);
}
