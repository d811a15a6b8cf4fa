using System.Numerics;
using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest.Backend.Content;

/// Gold, with a flower on it. It lies flat.
sealed record Coin : Solid
{
    static readonly Tone gold = "#D98A1C #FFDC7A", petals = "#E29A22 #FFE9A6", heart = "#C9761A #F2A93A";

    public override void Shape(Sculpture work, Random random)
    {
        var mesh = work[Surfaces.Metal];
        mesh.Turned(default, [(0.44f, 0), (0.485f, 0.03f), (0.5f, 0.075f), (0.485f, 0.12f), (0.44f, 0.15f), (0.395f, 0.15f), (0.375f, 0.118f)], gold, 40, gold.At(0.6f));
        for (int i = 0; i < 6; i++)
            mesh.In(Matrix4x4.CreateScale(1, 1, 0.74f) * Matrix4x4.CreateTranslation(0.185f, 0.115f, 0) * Matrix4x4.CreateRotationY((i + 0.5f) * MathF.Tau / 6),
                static petal => petal.Turned(default, [(0.115f, 0), (0.108f, 0.022f), (0.08f, 0.036f), (0.03f, 0.042f)], petals));
        mesh.Turned(new(0, 0.115f, 0), [(0.08f, 0), (0.075f, 0.03f), (0.045f, 0.048f)], heart, 16);
    }
}
