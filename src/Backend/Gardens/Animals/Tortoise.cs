using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Tortoise that looks around, stretches its neck and hides its head.
sealed record Tortoise : Form
{
    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Shell());
        bundle.Live(new(0, 0.07f, 0.14f), () => bundle.Put(new Head()),
            new("looks left", 4.4f, new(4, 26, 0)), new("looks right", 4.4f, new(4, -26, 0)), new("stretches", 3.6f, new(-12, 0, 0), new(0, 0.01f, 0.025f)),
            new("hides", 3, default, new(0, -0.01f, -0.07f)));
    }

    sealed record Shell : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            ColorRamp skin = "#7A7A4A #B9B67E", plate = "#7E5A26 #D9AE5E", seam = "#4E3418";
            var mesh = parts[StandardMaterials.Waxy].In(Matrix4x4.CreateScale(0.9f, 1, 1.12f), part =>
                part.Lathe(new(0, 0.04f, 0), [(0.15f, 0), (0.165f, 0.025f), (0.14f, 0.08f), (0.085f, 0.125f), (0, 0.14f)], seam, 10));
            foreach (var (count, reach, y, size) in (ReadOnlySpan<(int, float, float, float)>)[
                (1, 0, 0.178f, 0.055f), (6, 0.078f, 0.155f, 0.04f), (11, 0.138f, 0.1f, 0.034f),
            ])
                for (int i = 0; i < count; i++)
                {
                    var at = Ways.Around(i * MathF.Tau / count, reach, y) * new Vector3(0.9f, 1, 1.12f);
                    mesh.In(Ways.Facing(at, at - new Vector3(0, 0.08f, 0)),
                        part => part.Lathe(default, [(size, 0), (size * 0.7f, 0.008f), (size * 0.3f, 0.011f)], plate, 6));
                }
            mesh.Pair((one, side) => one.Body(new(side * 0.12f, 0.03f, 0.09f), new(0.035f, 0.032f, 0.045f), skin, random)
                .Body(new(side * 0.12f, 0.03f, -0.1f), new(0.035f, 0.032f, 0.04f), skin, random));
        }
    }

    sealed record Head : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Waxy]
            .Tube([new(0, 0, -0.03f), new(0, 0.03f, 0.06f)], 0.024f, 0.022f, "#7A7A4A #B9B67E", 7)
            .Body(new(0, 0.038f, 0.08f), new(0.03f, 0.027f, 0.038f), "#7A7A4A #C2BE86", random)
            .Eyes(new(0, 0.048f, 0.1f), 0.022f, 0.007f, random);
    }
}
