using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Flat pads that grow out of each other's edges.
sealed record PricklyPear : MeshForm
{
    public ColorRamp Skin { get; init; } = "#3F7F5E #9CC98A";
    public float Height { get; init; } = 1.1f;
    public Blossom Blossom { get; init; } = new Rose { Petals = "#E08A1E #FFD95C", Size = 0.06f };

    public override void Shape(SubmeshBuilder parts, Random random) => Pad(parts[StandardMaterials.Waxy], Matrix4x4.CreateScale(Height / 2.1f), 0, random);

    void Pad(MeshBuilder mesh, Matrix4x4 place, int generation, Random random)
    {
        mesh.In(place, pad =>
        {
            pad.Ball(new(0, 0.42f, 0), new(0.36f, 0.46f, 0.09f), new(Skin.At(generation * 0.12f), Skin.At(0.6f + generation * 0.14f)), random, bumps: 0.03f);
            for (int i = 0; i < 12; i++)
            {
                var at = Ways.Spread(i, 12, 0.3f) is var p ? new Vector3(p.X, 0.42f + p.Z * 1.25f, 0.085f) : default;
                pad.Triangle(at - new Vector3(0.012f, 0, 0), at + new Vector3(0.012f, 0, 0), at + new Vector3(0.02f, 0.03f, 0.07f), Color.Parse("#FFF3CF"));
            }
            if (generation == 2)
                for (int i = 0; i < 2; i++) Blossom.Put(pad, new(i * 0.26f - 0.13f, 0.86f, 0), new(i - 0.5f, 1, 0.2f), random, i, 2.1f / Height);
        });
        if (generation == 2) return;
        int pads = generation == 0 ? 3 : 2;
        for (int i = 0; i < pads; i++)
        {
            float lean = (i - (pads - 1) / 2f) * (generation == 0 ? 46 : 52) + random.Between(-8, 8);
            var foot = new Vector3(MathF.Sin(lean * 0.0175f) * 0.34f, 0.42f + MathF.Cos(lean * 0.0175f) * 0.4f, 0);
            Pad(mesh, Ways.At(foot, new(random.Between(-14, 14), random.Between(-38, 38), -lean * 0.85f), 0.8f) * place, generation + 1, random);
        }
    }
}
