using System.Numerics;
using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest.Backend.Content;

/// Cut like a diamond, with its table up. Each facet has a shade of its own.
sealed record Gem : Solid
{
    const int Sides = 8;

    static readonly Color deep = Color.Parse("#4E2FA0"), body = Color.Parse("#8A66DE"), light = Color.Parse("#CDB8FF");

    public override void Shape(Sculpture work, Random random)
    {
        var mesh = work[Surfaces.Plain];
        for (int i = 0; i < Sides; i++)
        {
            Vector3 table = At(i, 0.31f, 0.84f), nextTable = At(i + 1, 0.31f, 0.84f), star = At(i + 0.5f, 0.44f, 0.74f);
            Vector3 rim = At(i, 0.52f, 0.62f), middle = At(i + 0.5f, 0.52f, 0.62f), nextRim = At(i + 1, 0.52f, 0.62f);
            Vector3 below = At(i, 0.52f, 0.59f), middleBelow = At(i + 0.5f, 0.52f, 0.59f), nextBelow = At(i + 1, 0.52f, 0.59f), pavilion = At(i + 0.5f, 0.28f, 0.3f);
            mesh.Triangle(nextTable, table, new(0, 0.84f, 0), Shade(0.62f))
                .Triangle(table, nextTable, star, Shade(0.8f)).Triangle(table, star, rim, Shade(0.5f)).Triangle(nextTable, nextRim, star, Shade(0.66f)).Triangle(star, middle, rim, Shade(0.35f)).Triangle(star, nextRim, middle, Shade(0.9f))
                .Quad(rim, middle, middleBelow, below, light, light).Quad(middle, nextRim, nextBelow, middleBelow, light, body)
                .Triangle(below, middleBelow, pavilion, Shade(0.55f)).Triangle(middleBelow, nextBelow, pavilion, Shade(0.18f))
                .Triangle(below, pavilion, default, Shade(0.05f + i % 2 * 0.35f)).Triangle(pavilion, nextBelow, default, Shade(0.42f - i % 2 * 0.3f));
        }

        Color Shade(float t) => t < 0.5f ? Color.Lerp(deep, body, t * 2 + random.NextSingle() * 0.12f) : Color.Lerp(body, light, t * 2 - 1 + random.NextSingle() * 0.1f);
        static Vector3 At(float i, float reach, float height) => Ways.Around(i * MathF.Tau / Sides, reach, height);
    }
}
