using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Adds planks, posts and blocks to a mesh.
static class BoxShapes
{
    static readonly (int Axis, int U, int V)[] axes = [(0, 1, 2), (1, 2, 0), (2, 0, 1)];
    static readonly float[] sides = [-1, 1];

    /// Adds a box with bevelled edges, which catch the light.
    public static MeshBuilder Plank(this MeshBuilder mesh, Vector3 center, Vector3 size, ColorRamp tone, float bevel = 0.012f)
    {
        bevel = Math.Min(bevel, Math.Min(size.X, Math.Min(size.Y, size.Z)) * 0.3f);
        Vector3 full = size / 2, planed = full - new Vector3(bevel);
        var edge = Color.Lerp(tone.High, Color.White, 0.18f);
        foreach (var (axis, u, v) in axes)
            foreach (float side in sides)
            {
                Vector3 a = At(full, side, planed, -1, planed, -1),
                    b = At(full, side, planed, 1, planed, -1),
                    c = At(full, side, planed, 1, planed, 1),
                    d = At(full, side, planed, -1, planed, 1);
                mesh.Triangle(a, b, c, Shade(a), Shade(b), Shade(c)).Triangle(a, c, d, Shade(a), Shade(c), Shade(d));
                foreach (float other in sides)
                    mesh.Quad(At(full, side, planed, other, planed, -1), At(full, side, planed, other, planed, 1), At(planed, side, full, other, planed, 1),
                        At(planed, side, full, other, planed, -1), edge, edge);

                Vector3 At(Vector3 along, float s, Vector3 across, float t, Vector3 third, float r)
                {
                    var at = center;
                    at[axis] += along[axis] * s;
                    at[u] += across[u] * t;
                    at[v] += third[v] * r;
                    return at;
                }
            }
        foreach (float x in sides)
            foreach (float y in sides)
                foreach (float z in sides)
                {
                    Vector3 corner = new(x, y, z), inner = center + planed * corner, rim = (full - planed) * corner;
                    mesh.Triangle(inner + new Vector3(rim.X, 0, 0), inner + new Vector3(0, rim.Y, 0), inner + new Vector3(0, 0, rim.Z), edge);
                }
        return mesh;

        Color Shade(Vector3 at) => tone.At((at.Y - center.Y) / size.Y + 0.5f);
    }

    public static MeshBuilder Beam(this MeshBuilder mesh, Vector3 from, Vector3 to, float wide, float thick, ColorRamp tone) =>
        mesh.In(Ways.Facing((from + to) / 2, to - from), part => part.Plank(Vector3.Zero, new(wide, Vector3.Distance(from, to), thick), tone));
}
