using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Upright ticket with notched sides and a heart on it.
sealed record Ticket : MeshForm
{
    const float Wide = 0.62f, High = 0.36f, NotchRadius = 0.1f;

    static readonly ColorRamp paper = "#E2A63A #FFE39A", heart = "#C9426B #F58AA4";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        var center = new Vector3(0, High, 0);
        Vector2[] side =
        [
            new(Wide, -High),
            .. Enumerable.Range(0, 9).Select(static i =>
                new Vector2(Wide, 0) + NotchRadius * new Vector2(-MathF.Sin(i * MathF.PI / 8), -MathF.Cos(i * MathF.PI / 8))),
            new(Wide, High),
        ];
        Extrude(mesh, center, [.. side, .. side.Select(static point => -point)], 0.05f, paper);
        Extrude(mesh, center + new Vector3(0, 0.02f, 0.03f), [.. Enumerable.Range(0, 40).Select(static i => Heart(i * MathF.Tau / 40) * 0.013f)], 0.03f, heart);
    }

    static Vector2 Heart(float t) => new(16 * MathF.Pow(MathF.Sin(t), 3), 13 * MathF.Cos(t) - 5 * MathF.Cos(2 * t) - 2 * MathF.Cos(3 * t) - MathF.Cos(4 * t));

    /// Extrudes an outline, all of whose points must be visible from its middle.
    static void Extrude(MeshBuilder mesh, Vector3 center, Vector2[] outline, float thick, ColorRamp tone)
    {
        Vector3 front = new(0, 0, thick / 2);
        for (int i = 0; i < outline.Length; i++)
        {
            Vector3 a = center + new Vector3(outline[i], 0), b = center + new Vector3(outline[(i + 1) % outline.Length], 0);
            if (Vector3.Cross(a - center, b - center).Z < 0) (a, b) = (b, a);
            mesh.Triangle(center + front, a + front, b + front, tone.At(0.5f), Shade(a), Shade(b)).Triangle(center - front, b - front, a - front, tone.Low);
            mesh.Quad(a - front, b - front, b + front, a + front, tone.Low, tone.At(0.3f));
        }

        Color Shade(Vector3 at) => tone.At((at.Y - center.Y) / High / 2 + 0.5f);
    }
}
