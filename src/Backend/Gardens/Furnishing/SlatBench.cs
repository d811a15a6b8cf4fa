namespace Hollyrest.Backend.Gardens;

/// Slatted garden bench, with or without a back. It faces the viewer.
sealed record SlatBench : MeshForm
{
    public ColorRamp Slats { get; init; } = MaterialColors.Teak;
    public ColorRamp Frame { get; init; } = MaterialColors.Teak;
    public float Width { get; init; } = 1.5f;

    public bool Back { get; init; } = true;
    public bool Curled { get; init; }

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var slats = parts[StandardMaterials.Plain];
        for (int i = 0; i < 4; i++) slats.Plank(new(0, 0.45f, -0.18f + i * 0.12f), new(Width, 0.04f, 0.1f), Slats);
        for (int i = 0; i < 4 && Back; i++) slats.Plank(new(0, 0.6f + i * 0.125f, -0.26f - i * 0.025f), new(Width, 0.095f, 0.035f), Slats);
        var frame = parts[Curled ? StandardMaterials.Metal : StandardMaterials.Plain];
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            float x = side * (Width / 2 - 0.08f);
            if (Curled)
            {
                frame.Tube(
                    [
                        new(x, 0, 0.26f), new(x, 0.06f, 0.22f), new(x, 0.24f, 0.12f), new(x, 0.42f, 0.2f),
                        new(x, 0.64f, 0.24f), new(x, 0.68f, 0.12f), new(x, 0.64f, -0.22f),
                    ],
                    0.022f, 0.022f, Frame, 6);
                frame.Tube(
                    [new(x, 0, -0.34f), new(x, 0.2f, -0.2f), new(x, 0.42f, -0.23f), new(x, 0.7f, -0.29f), new(x, 1.02f, -0.37f), new(x, 1.06f, -0.43f)],
                    0.024f, 0.02f, Frame, 6);
                continue;
            }
            frame.Plank(new(x, 0.22f, 0.16f), new(0.08f, 0.44f, 0.08f), Frame)
                .Beam(new(x, 0, -0.22f), new(x, Back ? 1.06f : 0.44f, Back ? -0.37f : -0.2f), 0.08f, 0.07f, Frame);
            if (Back) frame.Plank(new(x, 0.66f, -0.06f), new(0.08f, 0.04f, 0.5f), Frame).Plank(new(x, 0.55f, 0.16f), new(0.06f, 0.2f, 0.06f), Frame);
        }
    }
}
