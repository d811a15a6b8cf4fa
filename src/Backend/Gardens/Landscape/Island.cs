using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Floating piece of meadow on which plants and presents are shown.
sealed record Island : MeshForm
{
    const int Sides = 30;

    public float Radius { get; init; } = 0.52f;
    public ColorRamp Turf { get; init; } = "#4F8F38 #9AD062";
    public ColorRamp Earth { get; init; } = "#6A4128 #B08058";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var earth = parts[StandardMaterials.Plain];
        for (int i = 0; i < 40; i++)
        {
            // Clods and stones, smaller towards the lower tip.
            float t = i / 39f, aside = MathF.Pow(1 - t, 0.8f) * 0.68f * Radius, size = Radius * (0.3f - t * 0.17f);
            earth.Ball(
                Ways.Around(i * Ways.GoldenAngle, aside, (-0.3f - t * 0.78f) * Radius), new(size, size * 0.85f, size),
                i % 5 == 1 ? "#8E8272 #D2C8B4" : Earth, random, coarse: true);
        }
        float[] rough = [.. Around(i => 1 + MathF.Sin(i * 1.7f) * 0.035f + random.NextSingle() * 0.05f)],
            drop = [.. Around(i => i % 2 * 0.08f + 0.05f + random.NextSingle() * 0.08f)];
        for (int i = 0; i < Sides; i++)
            earth.Quad(At(i + 1, 0.84f, -0.08f), At(i, 0.84f, -0.08f), At(i, 1, -drop[i]), At(i + 1, 1, -drop[i + 1]), Turf.At(0), Turf.At(0.1f))
                .Quad(At(i + 1, 1, -drop[i + 1]), At(i, 1, -drop[i]), At(i, 1.02f, 0), At(i + 1, 1.02f, 0), Turf.At(0.2f), Turf.At(0.7f))
                .Quad(At(i + 1, 1.02f, 0), At(i, 1.02f, 0), At(i, 0.93f, 0.05f), At(i + 1, 0.93f, 0.05f), Turf.At(0.7f), Turf.At(1))
                .Triangle(At(i + 1, 0.93f, 0.05f), At(i, 0.93f, 0.05f), new(0, 0.06f * Radius, 0), Turf.At(0.9f + random.NextSingle() * 0.2f));
        for (int i = 0; i < 4; i++)
            earth.Ball(
                Ways.Around(i * 1.9f + 0.4f, Radius * random.Between(0.7f, 0.86f), Radius * 0.08f),
                new Vector3(0.05f, 0.032f, 0.04f) * random.Between(0.6f, 1.1f), "#A39478 #E6DCC6", random, coarse: true);

        static IEnumerable<float> Around(Func<int, float> make)
        {
            float[] all = [.. Enumerable.Range(0, Sides).Select(make)];
            return all.Append(all[0]);
        }

        Vector3 At(int i, float reach, float height) => Ways.Around(i * MathF.Tau / Sides, Radius * reach * rough[i], height * Radius);
    }
}
