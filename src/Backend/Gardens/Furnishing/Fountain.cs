using Stage;

namespace Hollyrest.Backend.Gardens;

/// Bowls above each other, each with water in it that runs over into the next.
sealed record Fountain : MeshForm
{
    public ColorRamp Stone { get; init; } = MaterialColors.Limestone;
    public int Bowls { get; init; } = 3;
    public float Wide { get; init; } = 0.95f;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        MeshBuilder stone = parts[StandardMaterials.Plain], water = parts[StandardMaterials.Water];
        float y = 0;
        for (int i = 0; i < Bowls; i++)
        {
            float reach = Wide * MathF.Pow(0.56f, i), deep = i == 0 ? 0.34f : reach * 0.32f;
            if (i == 0) stone.Lathe(
                default,
                [
                    (reach * 0.92f, 0), (reach * 0.94f, 0.06f), (reach * 0.88f, 0.1f), (reach * 0.9f, deep - 0.08f), (reach, deep - 0.04f),
                    (reach, deep + 0.02f), (reach * 0.9f, deep + 0.02f), (reach * 0.88f, deep - 0.06f),
                ],
                Stone, 18);
            else stone.Lathe(
                new(0, y, 0),
                [
                    (reach * 0.2f, 0), (reach * 0.62f, deep * 0.3f), (reach, deep * 0.9f), (reach * 1.04f, deep * 1.1f),
                    (reach * 0.93f, deep * 1.08f), (reach * 0.86f, deep * 0.85f),
                ],
                Stone, 16);
            float surface = y + deep * (i == 0 ? 0.9f : 0.98f);
            water.Lathe(new(0, surface, 0), [(reach * 0.9f, 0), (reach * 0.89f, 0.004f)], "#3E8FAE #A4DCEC", 18);
            if (i > 0) Fall(water, reach * 1.03f, surface, i == 1 ? 0.33f : y - reach * 0.35f, random);
            float rise = i + 1 < Bowls ? reach * 0.62f : reach * 0.9f;
            stone.Lathe(
                new(0, surface - 0.04f, 0),
                [(reach * 0.18f, 0), (reach * 0.11f, rise * 0.3f), (reach * 0.09f, rise * 0.7f), (reach * 0.16f, rise)],
                Stone, 10);
            y = surface + rise * 0.92f;
        }
        for (int i = 0; i < 9; i++)
            water.Tube(
                Ways.Arc(new(0, y, 0), Ways.Around(i * MathF.Tau / 9, 0.05f, y + 0.22f), Ways.Around(i * MathF.Tau / 9, 0.13f, y - 0.06f), 4),
                0.009f, 0.014f, "#BFE6F2 #FFFFFF", 3);
    }

    static void Fall(MeshBuilder mesh, float reach, float from, float to, Random random)
    {
        const int Threads = 14;
        for (int i = 0; i < Threads; i++)
        {
            float angle = (i + random.Between(-0.2f, 0.2f)) * MathF.Tau / Threads;
            mesh.Tube(
                [Ways.Around(angle, reach, from), Ways.Around(angle, reach * 1.07f, (from + to) / 2), Ways.Around(angle, reach * 1.09f, to)],
                0.01f, 0.016f, "#CFEFF8 #8CCCE2", 3);
        }
    }
}
