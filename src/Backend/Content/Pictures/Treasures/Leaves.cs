using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// Two leaves on a short stem: what one learns.
sealed record Leaves : Solid
{
    static readonly Tone green = "#3C8A3C #B4E36C";

    public override void Shape(Sculpture work, Random random)
    {
        work[Surfaces.Plain].Tube(Ways.Arc(new(0.05f, 0, 0.02f), new(-0.04f, 0.22f, 0), new(0, 0.46f, 0)), 0.05f, 0.032f, green, 12);
        work[Surfaces.Waxy].In(Ways.At(new(0, 0.44f, 0), new(58, 0, 0)), static mesh => mesh
            .Blade(default, -0.62f, new(0.74f, 0.46f, 0.42f, 0.75f, 0.16f, 0.6f, Parts: 14), green)
            .Blade(default, MathF.PI + 0.5f, new(0.58f, 0.38f, 0.42f, 0.75f, 0.16f, 0.6f, Parts: 14), green));
    }
}
