using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Grass along both sides of a pond, with pebbles where it ends.
sealed record Banks(float Wide, float Long) : MeshForm
{
    const float Step = 0.25f, Rise = 0.12f;

    static readonly Color near = Color.Parse("#7CB84E"), far = Color.Parse("#5E9E3E");

    /// Returns the distance in metres from the pond's middle to its edge, on the side 1 or -1.
    public static float Edge(float z, int side) => 3.1f + 0.32f * MathF.Sin(z * 0.7f + side * 1.3f) + 0.16f * MathF.Sin(z * 1.9f + side);

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (float z = -Long / 2; z < Long / 2; z += Step)
            {
                Vector3 a = new(side * Edge(z, side), Rise, z),
                    b = new(side * Edge(z + Step, side), Rise, z + Step),
                    c = new(side * Wide, 0.2f, z + Step),
                    d = new(side * Wide, 0.2f, z);
                if (side > 0) mesh.Triangle(a, b, c, near, near, far).Triangle(a, c, d, near, far, far);
                else mesh.Triangle(b, a, d, near, near, far).Triangle(b, d, c, near, far, far);
                float size = random.Between(0.1f, 0.22f);
                mesh.Ball(a with { X = a.X - side * 0.05f, Y = 0.05f }, new(size, size * 0.6f, size), "#9A9080 #EBE3D2", random, coarse: true);
            }
    }
}
