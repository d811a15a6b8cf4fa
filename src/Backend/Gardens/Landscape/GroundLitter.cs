using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Leaves or petals that lie on the ground, a few at a time.
sealed record GroundLitter(params ColorRamp[] Colors) : MeshForm
{
    public float Size { get; init; } = 0.05f;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        foreach (var color in Colors)
        {
            Vector3 foot = new(random.Between(0, 0.3f), 0.014f, random.Between(0, 0.3f)),
                along = Ways.Around(random.NextSingle() * MathF.Tau, Size, Size * 0.15f),
                across = new(-along.Z * 0.5f, Size * 0.1f, along.X * 0.5f);
            parts[StandardMaterials.Plain].Quad(foot - along, foot + across, foot + along, foot - across, color.At(0.4f), color.High);
        }
    }
}
