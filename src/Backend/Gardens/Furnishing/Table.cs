using Stage;

namespace Hollyrest.Backend.Gardens;

enum Legs { Central, Four, Crossed }

sealed record Table : MeshForm
{
    public ColorRamp Top { get; init; } = MaterialColors.Teak;
    public ColorRamp Leg { get; init; } = MaterialColors.Teak;
    public Material Surface { get; init; } = StandardMaterials.Plain;
    public Legs Legs { get; init; }
    public float Height { get; init; } = 0.72f;
    public float Wide { get; init; } = 0.7f;

    /// Length of a rectangular table in metres; null for a round one.
    public float? Long { get; init; }

    /// Colours of the rings of mosaic tiles on a round table; empty for a plain top.
    public ColorRamp[] Tiles { get; init; } = [];

    /// Space above the top. On a round table, only the square that fits into it can be used.
    public override Bounds? StackingSpace =>
        Bounds.Around(new(0, Height + 0.25f, 0), Long is { } length ? new(length, 0.5f, Wide) : new(Wide * 0.7f, 0.5f, Wide * 0.7f));

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        MeshBuilder top = parts[Surface],
            legs = parts[Leg == MaterialColors.Iron || Leg == MaterialColors.White ? StandardMaterials.Metal : StandardMaterials.Plain];
        if (Long is { } length)
            for (int i = 0; i < 6; i++) top.Plank(new(0, Height - 0.02f, (i - 2.5f) * Wide / 6), new(length, 0.04f, Wide / 6 - 0.012f), Top);
        else
        {
            top.Lathe(new(0, Height - 0.045f, 0), [(Wide / 2 - 0.015f, 0), (Wide / 2, 0.012f), (Wide / 2, 0.034f), (Wide / 2 - 0.012f, 0.045f)], Top, 24);
            for (int ring = 1; ring <= Tiles.Length; ring++) Ring(top, ring);
        }
        PutLegs(legs, (Long ?? Wide) / 2, Wide / 2);
    }

    void Ring(MeshBuilder mesh, int ring)
    {
        int count = ring * 8;
        float step = (Wide / 2 - 0.02f) / Tiles.Length, near = (ring - 1) * step + 0.006f, far = ring * step;
        for (int i = 0; i < count; i++)
        {
            float from = (i + 0.08f) * MathF.Tau / count, to = (i + 0.92f) * MathF.Tau / count, y = Height + 0.003f;
            var color = Tiles[(ring + i % 2) % Tiles.Length].At(0.4f + i * 0.618f % 1 * 0.6f);
            mesh.Quad(Ways.Around(from, near, y), Ways.Around(to, near, y), Ways.Around(to, far, y), Ways.Around(from, far, y), color, color);
        }
    }

    void PutLegs(MeshBuilder mesh, float x, float z)
    {
        float under = Height - 0.04f;
        switch (Legs)
        {
            case Legs.Central:
                mesh.Tube([new(0, 0.1f, 0), new(0, under, 0)], 0.028f, 0.022f, Leg, 7);
                for (int i = 0; i < 3; i++)
                    mesh.Tube(
                        [Ways.Around(i * MathF.Tau / 3 + 0.5f, Wide * 0.36f), Ways.Around(i * MathF.Tau / 3 + 0.5f, Wide * 0.2f, 0.07f), new(0, 0.2f, 0)],
                        0.018f, 0.018f, Leg, 5);
                break;
            case Legs.Four:
                foreach (var (sx, sz) in (ReadOnlySpan<(int, int)>)[(-1, -1), (-1, 1), (1, -1), (1, 1)])
                    mesh.Beam(new(sx * (x - 0.07f), 0, sz * (z - 0.07f)), new(sx * (x - 0.1f), under, sz * (z - 0.1f)), 0.055f, 0.055f, Leg);
                break;
            default:
                foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Beam(new(side * (x - 0.2f), 0, -z * 0.9f), new(side * (x - 0.2f), under, z * 0.5f), 0.07f, 0.04f, Leg)
                        .Beam(new(side * (x - 0.2f), 0, z * 0.9f), new(side * (x - 0.2f), under, -z * 0.5f), 0.07f, 0.04f, Leg);
                mesh.Plank(new(0, Height * 0.5f, 0), new(x * 2 - 0.36f, 0.06f, 0.04f), Leg);
                break;
        }
    }
}
