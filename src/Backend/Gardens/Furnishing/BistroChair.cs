namespace Hollyrest.Backend.Gardens;

sealed record BistroChair : MeshForm
{
    public ColorRamp Iron { get; init; } = MaterialColors.White;
    public ColorRamp Seat { get; init; } = MaterialColors.White;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Metal];
        mesh.Lathe(new(0, 0.44f, 0), [(0.2f, 0), (0.21f, 0.012f), (0.2f, 0.025f)], Seat, 16);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            mesh.Tube([new(side * 0.2f, 0, 0.2f), new(side * 0.15f, 0.44f, 0.12f)], 0.011f, 0.011f, Iron, 5)
                .Tube(
                    [
                        new(side * 0.2f, 0, -0.22f), new(side * 0.16f, 0.44f, -0.14f), new(side * 0.17f, 0.78f, -0.2f),
                        new(side * 0.1f, 0.9f, -0.22f), new(0, 0.93f, -0.225f),
                    ],
                    0.011f, 0.011f, Iron, 5)
                .Tube(
                    [new(side * 0.07f, 0.46f, -0.15f), new(side * 0.075f, 0.68f, -0.19f), new(side * 0.03f, 0.8f, -0.21f), new(0, 0.74f, -0.2f)],
                    0.008f, 0.008f, Iron, 4);
        mesh.Tube([.. Enumerable.Range(0, 17).Select(static i => Ways.Around(i * MathF.Tau / 16, 0.19f, 0.2f))], 0.007f, 0.007f, Iron);
    }
}
