using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Plastered wall that players can repaint, with or without a pointed arch.
sealed record Wall(string Called, Pattern Plaster, float Long, float High) : MeshForm
{
    static readonly ColorRamp white = "#B8B8B8 #FFFFFF";

    public float Thick { get; init; } = 0.3f;

    /// Width of the arch in metres, or 0 for none. It is about 1.6 times as high.
    public float Arch { get; init; }

    public override string Name => Called;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[Plaster.Material];
        if (Arch == 0) mesh.Plank(new(0, High / 2, 0), new(Long, High, Thick), white, 0.02f);
        else
        {
            float side = (Long - Arch) / 2, z = Thick / 2;
            foreach (float end in (ReadOnlySpan<float>)[-1, 1]) mesh.Plank(new(end * (Arch + side) / 2, High / 2, 0), new(side, High, Thick), white, 0.02f);
            const int Parts = 16;
            for (int i = 0; i < Parts; i++)
            {
                Vector3 a = On(i), b = On(i + 1), up = new(0, High, 0);
                foreach (float face in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Quad(
                        a + new Vector3(0, 0, face * z), b + new Vector3(0, 0, face * z), new(b.X, High, face * z),
                        new(a.X, High, face * z), white.At(a.Y / High), white.High);
                mesh.Quad(
                    a + new Vector3(0, 0, z), b + new Vector3(0, 0, z), b - new Vector3(0, 0, z), a - new Vector3(0, 0, z), white.At(0.3f), white.At(0.3f))
                    .Quad(
                        a with { Y = High, Z = z }, b with { Y = High, Z = z }, b with { Y = High, Z = -z },
                        a with { Y = High, Z = -z }, white.High, white.High);
            }
            Vector3 On(int i)
            {
                // Two circles that meet above the middle.
                float x = i * 2f / Parts - 1, rise = MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((MathF.Abs(x) + 0.45f) / 1.45f, 2)));
                return new(x * Arch / 2, Arch + rise * Arch * 0.66f, 0);
            }
        }
        // A ledge of another white on top.
        parts[StandardMaterials.Plain].Plank(new(0, High + 0.05f, 0), new(Long, 0.1f, Thick + 0.12f), "#C9BFA6 #F8F0DE", 0.02f);
    }
}
