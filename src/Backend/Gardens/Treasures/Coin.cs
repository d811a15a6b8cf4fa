using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Gold coin with a flower on it. It stands on its edge and faces the camera, unless it lies in a heap.
sealed record Coin : MeshForm
{
    public bool IsLying { get; init; }

    static readonly ColorRamp gold = "#D9861A #FFD86E", deep = "#B8640E #F2A62E";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        if (IsLying) BuildFlatCoin(parts);
        else Show(parts);
    }

    /// Builds a flat coin with a dark edge, since rounded ones can't be told apart in a heap.
    static void BuildFlatCoin(SubmeshBuilder parts) => parts[StandardMaterials.Metal].In(Matrix4x4.Identity, static coin =>
    {
        coin.Lathe(default, [(0.46f, 0), (0.5f, 0.02f), (0.5f, 0.12f), (0.46f, 0.14f)], "#A8640C #E89A24", 24, deep.High, smooth: false);
        coin.Lathe(new(0, 0.14f, 0), [(0.46f, 0), (0.36f, 0.004f), (0, 0.005f)], "#FFCB4A #FFE08A", 24, smooth: false);
        coin.Lathe(new(0, 0.145f, 0), [(0.2f, 0), (0.17f, 0.02f), (0, 0.022f)], "#F0A42C #F5B83D", 12, smooth: false);
    });

    static void Show(SubmeshBuilder parts) => parts[StandardMaterials.Metal].In(Ways.Facing(new(0, 0.5f, 0), new(0.52f, 0.16f, 0.84f)), static coin =>
    {
        coin.Lathe(
            new(0, -0.075f, 0),
            [(0.43f, 0), (0.48f, 0.03f), (0.5f, 0.075f), (0.48f, 0.12f), (0.44f, 0.15f), (0.395f, 0.15f), (0.37f, 0.115f)],
            gold, 40, deep.High, smooth: true);
        for (int i = 0; i < 6; i++)
            coin.In(
                Matrix4x4.CreateScale(1, 1, 0.72f) * Matrix4x4.CreateTranslation(0.19f, 0, 0) * Matrix4x4.CreateRotationY(i * MathF.Tau / 6)
                    * Matrix4x4.CreateTranslation(0, 0.038f, 0),
                static petal => petal.Lathe(default, [(0.12f, 0), (0.112f, 0.024f), (0.082f, 0.04f), (0, 0.048f)], "#F0A42C #FFEBA8", 16, smooth: true));
        coin.Lathe(new(0, 0.038f, 0), [(0.085f, 0), (0.078f, 0.034f), (0, 0.055f)], deep, 16, smooth: true);
    });
}
