using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Gem with a brilliant cut, whose facets have different shades.
sealed record Gem : MeshForm
{
    public ColorRamp Stone { get; init; } = "#4A26A6 #C4A6FF";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        const int Sides = 8;
        parts[StandardMaterials.Metal].In(Ways.At(new(0, 0.57f, 0), new(0, 11, 0)), mesh =>
        {
            for (int i = 0; i < Sides; i++)
            {
                Vector3 table = On(i, 0.31f, 0.3f), nextTable = On(i + 1, 0.31f, 0.3f), girdle = On(i, 0.52f, 0.07f), nextGirdle = On(i + 1, 0.52f, 0.07f),
                    edge = On(i + 0.5f, 0.52f, 0.07f), star = On(i + 0.5f, 0.44f, 0.2f), below = On(i + 0.5f, 0.28f, -0.24f), point = new(0, -0.55f, 0);
                mesh.Triangle(nextTable, table, new(0, 0.3f, 0), Light(0.66f)).Triangle(table, nextTable, star, Light(0.86f))
                    .Triangle(table, star, girdle, Light(0.5f)).Triangle(nextTable, nextGirdle, star, Light(0.7f))
                    .Triangle(star, edge, girdle, Light(0.36f)).Triangle(star, nextGirdle, edge, Light(0.92f))
                    .Triangle(girdle, edge, below, Light(0.55f)).Triangle(edge, nextGirdle, below, Light(0.2f))
                    .Triangle(girdle, below, point, Light(0.08f + i % 2 * 0.34f))
                    .Triangle(below, nextGirdle, point, Light(0.46f - i % 2 * 0.3f));
            }
        });

        Color Light(float t) => Stone.At(t + random.Between(-0.03f, 0.08f));
        static Vector3 On(float i, float reach, float height) => Ways.Around(i * MathF.Tau / Sides, reach, height);
    }
}
