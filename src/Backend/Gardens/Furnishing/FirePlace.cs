using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

enum Hearth { Bowl, Ring, Brazier, Chiminea, Table }

/// Open fire in a hearth of one of several shapes.
sealed record FirePlace(Hearth Hearth) : Form
{
    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Vessel(Hearth));
        var (size, height) = Hearth switch
        {
            Hearth.Bowl => (0.3f, 0.36f),
            Hearth.Ring => (0.36f, 0.04f),
            Hearth.Brazier => (0.22f, 0.5f),
            Hearth.Chiminea => (0.16f, 0.3f),
            _ => (0.2f, 0.44f),
        };
        bundle.Put(new Fire(size), new(0, height, 0));
    }

    sealed record Vessel(Hearth Hearth) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            switch (Hearth)
            {
                case Hearth.Bowl:
                    parts[StandardMaterials.Metal].Lathe(
                        default,
                        [
                            (0.22f, 0), (0.24f, 0.03f), (0.1f, 0.08f), (0.12f, 0.14f), (0.34f, 0.24f),
                            (0.47f, 0.4f), (0.48f, 0.43f), (0.43f, 0.42f), (0.3f, 0.32f),
                        ],
                        "#5A3422 #B87248", 18, Color.Parse("#2E2420"));
                    break;
                case Hearth.Ring:
                    for (int i = 0; i < 13; i++)
                        foreach (int row in (ReadOnlySpan<int>)[0, 1])
                            parts[StandardMaterials.Plain].In(Ways.At(Ways.Around((i + row * 0.5f) * MathF.Tau / 13, 0.56f - row * 0.03f, 0.08f + row * 0.14f),
                                new(0, -(i + row * 0.5f) * 360 / 13, 0)), part => part.Plank(default, new(0.17f, 0.14f, random.Between(0.22f, 0.26f)),
                                ColorRamp.Mix(MaterialColors.Granite, MaterialColors.Limestone, random.NextSingle()), 0.025f));
                    parts[StandardMaterials.Plain].Lathe(default, [(0.48f, 0), (0.46f, 0.04f)], "#3A322C #5E544C", 14);
                    break;
                case Hearth.Brazier:
                    var iron = parts[StandardMaterials.Metal];
                    for (int i = 0; i < 12; i++) iron.Tube([Ways.Around(i * MathF.Tau / 12, 0.2f, 0.42f), Ways.Around(i * MathF.Tau / 12, 0.3f, 0.62f),
                        Ways.Around(i * MathF.Tau / 12, 0.31f, 0.8f)], 0.011f, 0.011f, MaterialColors.Iron);
                    foreach (var (radius, y) in (ReadOnlySpan<(float, float)>)[(0.2f, 0.42f), (0.3f, 0.62f), (0.31f, 0.8f)])
                        iron.Tube([.. Enumerable.Range(0, 17).Select(i => Ways.Around(i * MathF.Tau / 16, radius, y))], 0.013f, 0.013f, MaterialColors.Iron);
                    iron.Lathe(new(0, 0.42f, 0), [(0.2f, 0), (0.2f, 0.02f)], MaterialColors.Iron, 12);
                    for (int i = 0; i < 3; i++)
                        iron.Tube([Ways.Around(i * MathF.Tau / 3, 0.3f), Ways.Around(i * MathF.Tau / 3, 0.17f, 0.43f)], 0.018f, 0.018f, MaterialColors.Iron, 5);
                    break;
                case Hearth.Chiminea:
                    var clay = parts[StandardMaterials.Plain];
                    clay.Lathe(
                        new(0, 0.12f, 0),
                        [(0.16f, 0), (0.3f, 0.08f), (0.34f, 0.26f), (0.27f, 0.44f), (0.12f, 0.56f), (0.1f, 0.9f), (0.14f, 0.94f), (0.1f, 0.94f)],
                        MaterialColors.Clay, 16, Color.Parse("#3A2018"));
                    // Mouth of the chiminea, and the flames in it.
                    clay.In(Ways.Facing(new(0.06f, 0.36f, 0.3f), new(0.2f, 0.1f, 1)),
                        part => part.Lathe(default, [(0.17f, 0), (0.18f, 0.05f), (0.13f, 0.06f)], MaterialColors.Clay, 12, Color.Parse("#5A2412")));
                    parts[StandardMaterials.Flame].In(Ways.Facing(new(0.075f, 0.33f, 0.37f), new(0.2f, 0.1f, 1)), part =>
                    {
                        for (int i = -2; i <= 2; i++)
                            part.Blade(new(i * 0.035f, 0, 0.06f), -MathF.PI / 2, new(0.16f - MathF.Abs(i) * 0.03f, 0.06f, 0, 0, Parts: 2), "#FFE070 #FF7A1E");
                    });
                    for (int i = 0; i < 3; i++)
                        parts[StandardMaterials.Metal].Tube(
                            [Ways.Around(i * MathF.Tau / 3, 0.26f), Ways.Around(i * MathF.Tau / 3, 0.18f, 0.16f)], 0.016f, 0.016f, MaterialColors.Iron, 5);
                    break;
                default:
                    var block = parts[StandardMaterials.Plain].Plank(new(0, 0.2f, 0), new(1.15f, 0.34f, 0.7f), "#8A8A84 #CFCFC8", 0.03f)
                        .Plank(new(0, 0.4f, 0), new(1.3f, 0.07f, 0.85f), "#A8A8A0 #E4E4DC", 0.02f);
                    for (int i = 0; i < 16; i++)
                        block.Ball(
                            Ways.Spread(i, 16, 0.3f, 0.45f) * new Vector3(1.3f, 1, 0.6f), new(0.05f, 0.035f, 0.05f),
                            MaterialColors.Basalt, random, coarse: true);
                    break;
            }
        }
    }
}
