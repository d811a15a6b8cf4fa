namespace Hollyrest.Backend.Gardens;

/// A box with a ribbon and a bow, or one of its halves.
sealed record Present : MeshForm
{
    public ColorRamp Paper { get; init; } = "#CC4A68 #F8A2B4";
    public ColorRamp Ribbon { get; init; } = "#E8A42C #FFE7A8";

    public bool HasBox { get; init; } = true;
    public bool HasLid { get; init; } = true;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        if (HasBox) parts[StandardMaterials.Glazed].Plank(new(0, 0.34f, 0), new(0.94f, 0.68f, 0.94f), Paper, 0.02f);
        // Dark opening of the empty box.
        if (HasBox && !HasLid) parts[StandardMaterials.Cloth].Plank(new(0, 0.68f, 0), new(0.8f, 0.02f, 0.8f), Paper.Darken(0.45f));
        if (HasLid) parts[StandardMaterials.Glazed].Plank(new(0, 0.74f, 0), new(1.04f, 0.2f, 1.04f), Paper.Lighten(0.16f), 0.025f);
        float low = HasBox ? 0 : 0.64f, high = HasLid ? 0.85f : 0.68f, wide = HasLid ? 1.06f : 0.96f;
        var mesh = parts[StandardMaterials.Cloth].Plank(new(0, (low + high) / 2, 0), new(0.2f, high - low, wide), Ribbon)
            .Plank(new(0, (low + high) / 2, 0), new(wide, high - low, 0.2f), Ribbon);
        if (!HasLid) return;
        for (int loop = 0; loop < 4; loop++)
        {
            float turn = loop * MathF.PI / 2 + 0.5f;
            mesh.Tube([.. Enumerable.Range(0, 13).Select(i =>
            {
                float t = i / 12f * MathF.PI;
                return Ways.Around(turn, 0.02f + MathF.Sin(t) * 0.4f, 0.87f - MathF.Sin(t * 2 + MathF.PI) * 0.15f + MathF.Sin(t) * 0.13f);
            })], 0.06f, 0.06f, Ribbon, 8);
        }
        mesh.Ball(new(0, 0.93f, 0), new(0.12f, 0.1f, 0.12f), Ribbon, random, bumps: 0.04f);
    }
}
