namespace Hollyrest.Backend.Gardens;

/// Seat for two on ropes, without a frame: the arch that it hangs from is a separate form, whose height it gets.
sealed record HangingSeat(float High) : MeshForm
{
    public ColorRamp Wood { get; init; } = "#DAD3C2 #FFFFFF";
    public ColorRamp Cushion { get; init; } = "#D8527E #FFC0D4";
    public ColorRamp Pillow { get; init; } = "#7A5CC8 #D3C2FA";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        for (int i = 0; i < 4; i++) mesh.Plank(new(0, 0.55f, -0.18f + i * 0.12f), new(1.5f, 0.035f, 0.1f), Wood);
        for (int i = 0; i < 3; i++) mesh.Plank(new(0, 0.72f + i * 0.14f, -0.27f - i * 0.02f), new(1.5f, 0.1f, 0.03f), Wood);
        foreach (float side in (ReadOnlySpan<float>)[-0.72f, 0.72f])
            foreach (float depth in (ReadOnlySpan<float>)[-0.28f, 0.22f])
                mesh.Tube([new(side, 0.55f, depth), new(side * 0.92f, High - 0.28f, depth * 0.6f)], 0.016f, 0.016f, "#B79E78 #E9D8B4");
        parts[StandardMaterials.Cloth].Plank(new(0, 0.61f, 0), new(1.4f, 0.1f, 0.44f), Cushion, 0.035f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            parts[StandardMaterials.Cloth].In(Ways.At(new(side * 0.5f, 0.82f, -0.14f), new(-14, 0, side * 8)),
                part => part.Plank(default, new(0.36f, 0.34f, 0.11f), Pillow, 0.04f));
    }
}
