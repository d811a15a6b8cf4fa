using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Wheelbarrow planted with the given models.
sealed record Wheelbarrow(params string[] Load) : Form
{
    public ColorRamp Tray { get; init; } = "#2F8F88 #86D8C9";

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Frame(Tray));
        for (int i = 0; i < Load.Length; i++)
            bundle.Put(Models.Form(Load[i]), Ways.Spread(i, Load.Length, 0.46f, 0.7f) * new Vector3(1.15f, 1, 0.62f), turn: i * 140, scale: 0.92f);
    }

    sealed record Frame(ColorRamp Tray) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            MeshBuilder tray = parts[StandardMaterials.Glazed], wood = parts[StandardMaterials.Plain];
            Vector3[] foot = Corners(0.4f, 0.29f, 0.36f),
                rim = Corners(0.74f, 0.5f, 0.84f),
                inner = Corners(0.69f, 0.45f, 0.84f),
                deep = Corners(0.58f, 0.38f, 0.68f);
            for (int i = 0; i < 4; i++)
            {
                int n = (i + 1) % 4;
                tray.Quad(foot[i], foot[n], rim[n], rim[i], Tray.Low, Tray.High)
                    .Quad(rim[i], rim[n], inner[n], inner[i], Tray.High, Color.Lerp(Tray.High, Color.White, 0.4f))
                    .Quad(inner[i], inner[n], deep[n], deep[i], Tray.At(0.4f), Tray.Low);
            }
            wood.Quad(deep[0], deep[1], deep[2], deep[3], MaterialColors.Soil.Low, MaterialColors.Soil.High);
            for (int i = 0; i < 14; i++)
                wood.Ball(Ways.Spread(i, 14, 0.46f, 0.68f) * new Vector3(1.1f, 1, 0.7f), new(0.11f, 0.06f, 0.1f), MaterialColors.Soil, random, coarse: true);
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                wood.Tube(
                    [new(1, 0.24f, side * 0.07f), new(0.42f, 0.33f, side * 0.26f), new(-0.5f, 0.46f, side * 0.32f), new(-1.15f, 0.62f, side * 0.38f)],
                    0.034f, 0.034f, MaterialColors.Teak, 6)
                    .Tube([new(-0.4f, 0.43f, side * 0.3f), new(-0.5f, 0, side * 0.34f)], 0.032f, 0.03f, MaterialColors.Teak, 5);
                parts[StandardMaterials.Glazed].Tube(
                    [new(-1.02f, 0.588f, side * 0.368f), new(-1.24f, 0.642f, side * 0.39f)], 0.046f, 0.046f, "#C23E50 #F08B9A", 7);
            }
            var hub = new Vector3(1, 0.24f, 0);
            Vector3 Rim(int i, int count, float reach) => hub + new Vector3(MathF.Cos(i * MathF.Tau / count), MathF.Sin(i * MathF.Tau / count), 0) * reach;
            wood.Tube([.. Enumerable.Range(0, 21).Select(i => Rim(i, 20, 0.2f))], 0.045f, 0.045f, "#333C44 #56636E", 6);
            for (int i = 0; i < 6; i++) wood.Tube([hub, Rim(i, 6, 0.19f)], 0.016f, 0.016f, "#D9941A #FFCB45");
            wood.Ball(hub, new(0.045f, 0.045f, 0.09f), "#D9941A #FFCB45", random, coarse: true);
        }

        static Vector3[] Corners(float x, float z, float y) => [new(x + 0.04f, y, z), new(x + 0.04f, y, -z), new(-x, y, -z), new(-x, y, z)];
    }
}
