using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// A gate in a fence of pickets, ajar between its two posts.
sealed record GardenGate : MeshForm
{
    /// Distance between the posts in metres.
    const float Opening = 0.75f;

    const float Wide = 0.7f, AjarAngle = 40;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        foreach (float x in (ReadOnlySpan<float>)[0, Opening])
            mesh.Plank(new(x, 0.27f, 0), new(0.085f, 0.54f, 0.085f), Pickets.Paint, 0.01f)
                .Plank(new(x, 0.55f, 0), new(0.115f, 0.025f, 0.115f), Pickets.Paint, 0.008f)
                .Ball(new(x, 0.6f, 0), new(0.045f, 0.045f, 0.045f), Pickets.Paint, random, bumps: 0);
        mesh.In(Matrix4x4.CreateRotationY(AjarAngle * MathF.PI / 180) * Matrix4x4.CreateTranslation(0.04f, 0, 0), static leaf =>
        {
            foreach (float y in (ReadOnlySpan<float>)[0.13f, 0.36f]) leaf.Plank(new(Wide / 2, y, 0), new(Wide, 0.045f, 0.025f), Pickets.Paint, 0.006f);
            leaf.Beam(new(0.04f, 0.13f, -0.002f), new(Wide - 0.04f, 0.36f, -0.002f), 0.04f, 0.02f, Pickets.Paint);
            for (int i = 0; i < 6; i++) Pickets.Put(leaf, 0.05f + i * 0.12f, 0.44f + 0.1f * MathF.Sin((i + 0.5f) / 6 * MathF.PI));
        });
    }
}
