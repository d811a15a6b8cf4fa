namespace Hollyrest.Backend.Gardens;

/// Steps down towards the viewer, mossy at their edges. Its upper end is at the origin.
sealed record Stairs(int Count, float Wide) : MeshForm
{
    public const float Rise = 0.16f, Tread = 0.42f;

    public ColorRamp Stone { get; init; } = "#5E6660 #B2B8A6";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        for (int i = 0; i < Count; i++)
        {
            float y = -(i + 0.5f) * Rise - Rise * 0.5f, z = (i + 0.5f) * Tread;
            for (int block = 0; block < 4; block++)
            {
                float x = ((block + 0.5f) / 4 - 0.5f) * Wide;
                parts[StandardMaterials.Glazed].Plank(
                    new(x + random.Between(-0.01f, 0.01f), y + random.Between(-0.008f, 0.008f), z),
                    new(Wide / 4 - 0.015f, Rise * 2, Tread + 0.06f),
                    ColorRamp.Mix(Stone, "#6E7A58 #BCC49C", random.NextSingle() * 0.7f),
                    0.025f);
            }
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                parts[StandardMaterials.Leaf].LeafyBall(
                    new(side * Wide * 0.5f, y + Rise, z), new(random.Between(0.09f, 0.15f), 0.06f, 0.16f), 0.045f, "#3F7A30 #A5D052", random);
        }
    }
}
