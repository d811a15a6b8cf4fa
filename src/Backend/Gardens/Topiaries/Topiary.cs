using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Topiary in the shape of an animal: a wire frame on which leaves grow layer by layer from the ground up. Flowers follow once it is complete.
sealed record Topiary(params Ball[] Body) : Form
{
    public const int Layers = 40;

    /// From 0, bare wire, to 1, in bloom.
    public float Grown { get; init; } = 1;

    public ColorRamp Leaves { get; init; } = "#2C7A36 #9AD65A";
    public float Leaf { get; init; } = 0.07f;
    public Blossom Blossom { get; init; } = new Rose { Petals = "#E0668C #FFC6D4", Size = 0.055f };

    /// Rings of flowers, with their centre, radius and number of flowers.
    public (Vector3 At, Vector3 Reach, int Count)[] Wreaths { get; init; } = [];

    /// Point between the eyes, and the distance of each from it.
    public (Vector3 At, float Apart) Eyes { get; init; }

    /// Turn in degrees at which the animal is easy to recognise.
    public float Turn { get; init; }

    public float Height { get; } = Body.Max(static ball => ball.At.Y + ball.Reach.Y) * 1.01f;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Wire(Body));
        for (int layer = 0; layer < (int)MathF.Round(Layers * Grown); layer++) bundle.Put(new TopiaryLayer(this, layer));
        if (Grown >= 1) bundle.Put(new TopiaryFlowers(this));
    }

    public static Form InBed(Topiary animal) =>
        new Group((new Bed(1.5f, 1.3f) { Edge = "#E0D2B4 #FFF8E6" }, default, 0, 1), (animal, new(0, 0.06f, 0), animal.Turn, 1));
}

/// Wire frame of a topiary: upright and level hoops around each part of the body.
sealed record Wire(Ball[] Body) : MeshForm
{
    const int Parts = 24;

    /// Size of the hoops relative to the body, which lets the leaves cover them.
    const float HoopScale = 0.83f;

    const float Thick = 0.011f;

    static readonly ColorRamp copper = "#A8672E #F2C488";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Metal];
        foreach (var ball in Body)
        {
            for (int hoop = 0; hoop < 4; hoop++) Bend(i => UprightHoopPoint(i * MathF.Tau / Parts, hoop * MathF.PI / 4));
            foreach (float up in (ReadOnlySpan<float>)[-0.5f, 0, 0.5f]) Bend(i => Ways.Around(i * MathF.Tau / Parts, MathF.Sqrt(1 - up * up), up));

            void Bend(Func<int, Vector3> way) =>
                mesh.Tube([.. Enumerable.Range(0, Parts + 1).Select(i => ball.At + ball.Reach * way(i) * HoopScale)], Thick, Thick, copper);
        }
    }

    static Vector3 UprightHoopPoint(float around, float turn) =>
        new(MathF.Cos(around) * MathF.Cos(turn), MathF.Sin(around), MathF.Cos(around) * MathF.Sin(turn));
}

/// Twigs and leaves of a topiary between two heights. Some leaves appear earlier than the others at their height.
sealed record TopiaryLayer(Topiary Of, int Number) : MeshForm
{
    const int Sides = 14;

    /// Number of layers by which the twigs lag behind the leaves.
    const int TwigLagLayers = 3;

    bool IsLast => Number == Topiary.Layers - 1;

    float Low => (Number - TwigLagLayers) * Of.Height / Topiary.Layers;
    float High => IsLast ? Of.Height : Low + Of.Height / Topiary.Layers;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Leaf];
        for (int i = 0; i < Of.Body.Length; i++)
        {
            FillWith(mesh, Of.Body[i]);
            // Each layer uses the same seed for a part, so that every leaf keeps its place and belongs to exactly one layer.
            Cover(mesh, Of.Body[i], new(i));
        }
    }

    /// Adds dark twigs, which make the topiary opaque.
    void FillWith(MeshBuilder mesh, Ball ball)
    {
        var reach = ball.Reach * 0.9f;
        float low = Math.Clamp((MathF.Max(0, Low) - ball.At.Y) / reach.Y, -1, 1), high = Math.Clamp((High - ball.At.Y) / reach.Y, -1, 1);
        if (high - low < 0.001f) return;
        var tone = ToneOf(ball);
        Color dark = tone.At(-0.1f), light = tone.At(0.35f);
        for (int side = 0; side < Sides; side++)
        {
            Vector3 a = At(side, low), b = At(side + 1, low), c = At(side + 1, high), d = At(side, high), top = ball.At + new Vector3(0, high * reach.Y, 0);
            mesh.Quad(b, a, d, c, dark, light).Triangle(c, d, top, light);
        }

        Vector3 At(int side, float up) => ball.At + reach * Ways.Around(side * MathF.Tau / Sides, MathF.Sqrt(MathF.Max(0, 1 - up * up)), up);
    }

    /// Adds the leaves of this layer, which overlap like shingles. Each leaf gets a slightly different normal and shade.
    void Cover(MeshBuilder mesh, Ball ball, Random random)
    {
        var tone = ToneOf(ball);
        float leaf = Of.Leaf;
        int leaves = (int)Math.Clamp(21 * ball.Reach.X * ball.Reach.Y / (leaf * leaf), 30, 460);
        for (int i = 0; i < leaves; i++)
        {
            var away = Ways.SpreadOverBall(i, leaves);
            var any = new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f);
            float ahead = MathF.Pow(random.NextSingle(), 3) * 0.3f,
                rise = random.Between(0.15f, 0.45f),
                lean = random.Between(-0.1f, 0.5f),
                shade = away.Y * 0.4f + 0.55f + random.Between(-0.12f, 0.3f);
            var foot = ball.At + away * ball.Reach * 0.94f;
            if (Math.Clamp((int)((foot.Y - ahead) / Of.Height * Topiary.Layers), 0, Topiary.Layers - 1) != Number) continue;
            var along = Vector3.Normalize(Vector3.Cross(away, any) - new Vector3(0, 0.5f, 0));
            Vector3 across = Vector3.Normalize(Vector3.Cross(away, along)) * leaf * 0.42f,
                tip = foot + along * leaf * 0.85f + away * leaf * rise,
                facing = Vector3.Normalize(away + along * lean);
            mesh.Triangle(foot - across, foot + across, tip, facing, facing, facing, tone.At(shade - 0.12f), tone.At(shade - 0.12f), tone.At(shade + 0.15f));
        }
    }

    ColorRamp ToneOf(Ball ball) => new(Of.Leaves.At(ball.At.Y / Of.Height * 0.2f), Of.Leaves.At(0.7f + ball.At.Y / Of.Height * 0.3f));
}

/// Flowers and eyes of a complete topiary.
sealed record TopiaryFlowers(Topiary Of) : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        foreach (var (at, reach, count) in Of.Wreaths)
            for (int i = 0; i < count; i++)
            {
                var away = Ways.Around(i * MathF.Tau / count);
                Of.Blossom.Put(
                    parts[StandardMaterials.Leaf], at + away * reach + new Vector3(0, away.Z * -reach.Y, 0),
                    away + new Vector3(0, 0.3f, 0.2f), random, 1, random.Between(0.85f, 1.2f));
            }
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            parts[StandardMaterials.Mirror].Ball(Of.Eyes.At + new Vector3(side * Of.Eyes.Apart, 0, 0), new(0.038f), "#1B1512 #4A3A30", random, bumps: 0);
    }
}
