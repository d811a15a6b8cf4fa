using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Tuft of grass. Its normals point upwards, so that it is lit like the lawn and only its tips stand out.
sealed record Tuft(ColorRamp Tone) : MeshForm
{
    public float Height { get; init; } = 0.11f;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        for (int i = 0; i < 6; i++)
        {
            float angle = i * Ways.GoldenAngle + random.NextSingle(), tall = Height * random.Between(0.6f, 1.1f);
            Vector3 away = Ways.Around(angle), across = new Vector3(-away.Z, 0, away.X) * Height * 0.1f, foot = away * 0.02f,
                middle = foot + away * tall * 0.2f + Vector3.UnitY * tall * 0.55f, tip = foot + away * tall * 0.65f + Vector3.UnitY * tall;
            Blade(foot - across, foot + across, middle, 0, 0, 0.55f);
            Blade(middle - across, middle + across, tip, 0.45f, 0.45f, 1);
        }

        void Blade(Vector3 a, Vector3 b, Vector3 c, float shadeA, float shadeB, float shadeC) =>
            parts[StandardMaterials.Grass].Triangle(a, b, c, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Tone.At(shadeA), Tone.At(shadeB), Tone.At(shadeC));
    }
}
