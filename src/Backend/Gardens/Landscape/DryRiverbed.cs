using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Dry riverbed that winds through a garden, with waves raked into its gravel. Players can replace the material.
sealed record DryRiverbed(string Called, Pattern Gravel, float Wide, float Sway) : MeshForm
{
    /// Ends of the riverbed on the z axis in metres. It begins far behind the viewer, since the camera moves back in tall windows.
    public float From { get; init; } = 14;
    public float To { get; init; } = -9;

    public override string Name => Called;

    public static Vector3 At(float z, float sway) => new(MathF.Sin(z * 0.42f + 0.6f) * sway, 0, z);

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        const int Along = 80, Across = 18;
        var mesh = parts[Gravel.Material];
        for (int i = 0; i < Along; i++)
            for (int n = 0; n < Across; n++)
            {
                Vector3 a = On(i, n), b = On(i, n + 1), c = On(i + 1, n + 1), d = On(i + 1, n);
                mesh.Triangle(a, b, c, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Shade(n), Shade(n + 1), Shade(n + 1))
                    .Triangle(a, c, d, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Shade(n), Shade(n + 1), Shade(n));
            }

        Vector3 On(int i, int n)
        {
            float z = float.Lerp(From, To, i / (float)Along), side = n * 2f / Across - 1;
            Vector3 middle = At(z, Sway), along = Vector3.Normalize(At(z - 0.1f, Sway) - middle);
            return middle + new Vector3(-along.Z, 0, along.X) * side * Wide / 2 + new Vector3(0, MathF.Abs(side) > 0.99f ? 0 : 0.035f, 0);
        }

        static Color Shade(int n) => n % 2 == 0 ? Color.Parse("#C6C2C4") : Color.White;
    }
}
