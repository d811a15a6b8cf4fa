using Stage;

namespace Hollyrest.Backend.Gardens;

/// Cloud with a flat base. Its shader is unlit, so that the garden's sun doesn't change its colours.
sealed record Cloud(ColorRamp Tone) : MeshForm
{
    static readonly Material air = new("air", Shader.Plain);

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        for (int i = 0; i < 11; i++)
        {
            float middle = 1 - MathF.Abs(i - 5) / 6f, size = 0.7f + middle * random.Between(1.1f, 1.9f);
            parts[air].Ball(
                new((i - 5) * 1.25f, size * 0.3f, random.NextSingle()), new(size * 1.2f, size * 0.72f, size), Tone, random, bumps: 0.07f, floor: -0.25f);
        }
    }
}
