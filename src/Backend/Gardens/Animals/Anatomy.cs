using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// What animals have in common.
static class Anatomy
{
    static readonly float[] sides = [-1, 1];

    /// Smooth and round, so that it looks soft.
    public static MeshBuilder Body(this MeshBuilder mesh, Vector3 center, Vector3 radius, Tone tone, Random random) =>
        mesh.Ball(center, radius, tone, random, bumps: 0.025f);

    /// Two eyes that look ahead, along z, with a light in each.
    public static MeshBuilder Eyes(this MeshBuilder mesh, Vector3 between, float apart, float size, Random random)
    {
        foreach (float side in sides)
        {
            var at = between + new Vector3(side * apart, 0, 0);
            mesh.Ball(at, new(size), "#17130F #2E2722", random, coarse: true, bumps: 0)
                .Ball(at + new Vector3(size * 0.25f, size * 0.4f, size * 0.75f), new(size * 0.3f), "#FFFFFF", random, coarse: true, bumps: 0);
        }
        return mesh;
    }

    /// The same on the left and on the right.
    public static MeshBuilder Pair(this MeshBuilder mesh, Action<MeshBuilder, float> build)
    {
        foreach (float side in sides) build(mesh, side);
        return mesh;
    }
}
