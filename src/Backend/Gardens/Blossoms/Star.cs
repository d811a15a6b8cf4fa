using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A small flat blossom of a few triangles, for plants that have hundreds of them.
sealed record Star : Blossom
{
    public int Count { get; init; } = 5;
    public Color? Eye { get; init; }

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        float half = MathF.PI / Count * 0.86f, rise = float.Lerp(0.8f, 0.15f, open);
        Color eye = Eye ?? Petals.Low, edge = Color.Lerp(Petals.High, Color.White, 0.2f);
        for (int i = 0; i < Count; i++)
        {
            float angle = i * MathF.Tau / Count;
            Vector3 left = Ways.Around(angle + half, 0.66f, rise), right = Ways.Around(angle - half, 0.66f, rise), tip = Ways.Around(angle, 1, rise * 1.3f);
            mesh.Triangle(Vector3.Zero, left, tip, eye, Petals.High, edge).Triangle(Vector3.Zero, tip, right, eye, edge, Petals.High);
        }
    }
}
