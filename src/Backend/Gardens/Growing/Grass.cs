using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Blades that bend over from one tuft, with or without plumes above them.
sealed record Grass : MeshForm
{
    public ColorRamp Blades { get; init; } = "#5E9440 #BBD873";
    public float Height { get; init; } = 0.7f;
    public int Count { get; init; } = 60;
    public float Width { get; init; } = 0.018f;
    public float Bend { get; init; } = 1.5f;
    public float Spread { get; init; } = 0.07f;

    public ColorRamp Plumes { get; init; } = "#D9BE8C #FBF0D2";
    public int PlumeCount { get; init; }
    public float PlumeHeight { get; init; } = 1.2f;
    public float Plume { get; init; } = 0.3f;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Leaf];
        for (int i = 0; i < Count; i++)
        {
            float inner = i / (float)Count;
            mesh.Blade(
                Ways.Spread(i, Count, Spread), i * Ways.GoldenAngle,
                new(Height * random.Between(0.85f, 1.25f), Width, 1.05f + inner * 0.45f, Bend * random.Between(0.7f, 1.1f), 0.3f, 0.35f, Parts: 3),
                new(Blades.Low, Blades.At(random.Between(0.65f, 1))));
        }
        for (int i = 0; i < PlumeCount; i++)
        {
            var tip = Ways.Spread(i, PlumeCount, PlumeHeight * 0.24f, PlumeHeight * random.Between(0.85f, 1.05f));
            var way = Ways.Arc(new(tip.X * 0.15f, 0, tip.Z * 0.15f), new(tip.X * 0.3f, tip.Y * 0.6f, tip.Z * 0.3f), tip, 3);
            mesh.Tube(way, 0.006f, 0.005f, new(Blades.High, Plumes.Low), 3);
            // Feathers all around the stalk's end, the highest upright.
            for (int feather = 0; feather < 16; feather++)
                mesh.Blade(tip - Vector3.UnitY * Plume * (1.3f - feather * 0.08f), feather * Ways.GoldenAngle,
                    new(Plume * 0.8f, Plume * 0.16f, 1.15f + feather * 0.025f, 0.5f, 0.4f, 0.5f, Parts: 2),
                    new(Plumes.At(random.Between(0, 0.4f)), Plumes.High));
        }
    }
}
