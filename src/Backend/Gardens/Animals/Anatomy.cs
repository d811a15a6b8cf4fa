using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Body parts that the animal models share, as extensions of the mesh builder.
static class Anatomy
{
    static readonly float[] sides = [-1, 1];

    /// Adds an almost smooth ellipsoid, so that bodies look soft.
    public static MeshBuilder Body(this MeshBuilder mesh, Vector3 center, Vector3 radius, ColorRamp tone, Random random) =>
        mesh.Ball(center, radius, tone, random, bumps: 0.025f);

    /// Adds two eyes with highlights, which look along z. "between" is the point in the middle, and "apart" its distance from each eye.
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

    /// Builds the same part on both sides of a body: the action gets -1 and then 1, as a factor for x.
    public static MeshBuilder Pair(this MeshBuilder mesh, Action<MeshBuilder, float> build)
    {
        foreach (float side in sides) build(mesh, side);
        return mesh;
    }
}
