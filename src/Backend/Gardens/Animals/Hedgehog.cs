using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Hedgehog that sniffs about and takes small steps.
sealed record Hedgehog : Form
{
    public override void Put(BundleBuilder bundle) =>
        bundle.Live(default, () => bundle.Put(new Whole()),
            new("sniffs on the left", 2.4f, new(0, 18, 2), new(0, 0, 0.03f)), new("sniffs on the right", 2.4f, new(0, -18, -2), new(0, 0, 0.03f)),
            new("sniffs the air", 1.8f, new(-7, 0, 0)), new("goes a step", 2.6f, default, new(0, 0, 0.06f)));

    sealed record Whole : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            ColorRamp face = "#C9A07A #F0D6B4", spines = "#4E3A2C #A98C6C";
            var mesh = parts[StandardMaterials.Plain].Body(new(0, 0.075f, -0.01f), new(0.08f, 0.075f, 0.11f), spines, random)
                .Body(new(0, 0.06f, 0.09f), new(0.05f, 0.045f, 0.06f), face, random)
                .Tube([new(0, 0.055f, 0.12f), new(0, 0.06f, 0.17f)], 0.022f, 0.01f, face, 6)
                .Body(new(0, 0.062f, 0.172f), new(0.011f), "#1E1815", random).Eyes(new(0, 0.082f, 0.135f), 0.025f, 0.008f, random)
                .Pair((one, side) => one.Body(new(side * 0.04f, 0.105f, 0.085f), new(0.016f), face, random)
                    .Body(new(side * 0.045f, 0.01f, 0.06f), new(0.017f, 0.012f, 0.022f), face, random)
                    .Body(new(side * 0.045f, 0.01f, -0.06f), new(0.017f, 0.012f, 0.022f), face, random));
            for (int i = 0; i < 130; i++)
            {
                var away = Ways.SpreadOverBall(i, 130, 0.72f);
                if (away.Z > 0.62f) continue;
                var foot = new Vector3(0, 0.075f, -0.01f) + away * new Vector3(0.078f, 0.073f, 0.108f);
                var tip = foot + Vector3.Normalize(away + new Vector3(0, 0.1f, -0.5f)) * 0.042f;
                var aside = Vector3.Normalize(Vector3.Cross(away, Vector3.UnitZ + away.X * Vector3.UnitY)) * 0.007f;
                mesh.Triangle(foot - aside, foot + aside, tip, spines.Low, spines.Low, spines.High);
            }
        }
    }
}
