using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// A flat stone to step on, a little proud of the lawn.
sealed record Slab(ColorRamp Stone) : MeshForm
{
    public float Wide { get; init; } = 0.42f;
    public float High { get; init; } = 0.07f;
    public int Corners { get; init; } = 9;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        Vector3[] rim = [.. Enumerable.Range(0, Corners).Select(i =>
            Ways.Around(i * MathF.Tau / Corners, Wide * random.Between(0.9f, 1.12f)) * new Vector3(1.15f, 1, 0.82f))];
        Vector3 up = Vector3.UnitY * High;
        for (int i = 0; i < Corners; i++)
        {
            Vector3 a = rim[i], b = rim[(i + 1) % Corners];
            parts[StandardMaterials.Plain].Quad(a, b, b * 0.97f + up * 0.8f, a * 0.97f + up * 0.8f, Stone.Low, Stone.At(0.6f))
                .Quad(a * 0.97f + up * 0.8f, b * 0.97f + up * 0.8f, b * 0.88f + up, a * 0.88f + up, Stone.High, Stone.High)
                .Triangle(a * 0.88f + up, b * 0.88f + up, up, Stone.At(0.85f), Stone.At(0.85f), Stone.At(0.75f));
        }
    }
}
