using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Two leaves on a short stem, the symbol for experience points.
sealed record Leaves : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Waxy]
        .Tube(Ways.Arc(new(0.06f, 0, 0.02f), new(-0.05f, 0.24f, 0), new(0, 0.5f, 0), 9), 0.05f, 0.032f, "#3C8A3C #7CC24E", 12)
        // The leaves are tilted, so that their upper sides face the viewer.
        .In(Ways.At(new(0, 0.49f, 0), new(58, 28, 0)), static part => part
            .Blade(Vector3.Zero, -0.5f, new(0.76f, 0.46f, 0.42f, 0.75f, 0.16f, 0.45f, Parts: 12), "#3F9438 #B4E36C")
            .Blade(Vector3.Zero, MathF.PI + 0.4f, new(0.6f, 0.38f, 0.42f, 0.75f, 0.16f, 0.45f, Parts: 12), "#36863A #93D058"));
}
