using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Lamp of pierced metal on a chain, which glows through its holes.
sealed record HangingLamp : Form
{
    public ColorRamp Metal { get; init; } = MaterialColors.Brass;

    public override void Put(BundleBuilder bundle) => bundle.Move(default, () =>
    {
        bundle.Put(new Body(Metal));
        bundle.Shine(new(0, -0.5f, 0), 2.6f, 0.9f);
    }, turn: new(2, 8, 3), seconds: 5.5f);

    sealed record Body(ColorRamp Metal) : MeshForm
    {
        const float Top = -0.3f;

        static readonly (float Radius, float Height)[] profile =
        [
            (0.02f, 0), (0.05f, 0.03f), (0.14f, 0.1f), (0.185f, 0.2f), (0.15f, 0.31f), (0.08f, 0.37f), (0.09f, 0.4f), (0.03f, 0.46f),
        ];

        public override void Shape(SubmeshBuilder parts, Random random)
        {
            parts[StandardMaterials.Metal].Tube([default, new(0, Top, 0)], 0.006f, 0.006f, Metal, 4).Lathe(new(0, Top - 0.46f, 0), profile, Metal, 12)
                .Ball(new(0, Top - 0.48f, 0), new(0.03f), Metal, random, coarse: true);
            for (int row = 1; row < 5; row++)
                for (int i = 0; i < 12; i++)
                {
                    var (near, far) = (profile[row], profile[row + 1]);
                    var at = Ways.Around((i + 0.5f) * MathF.Tau / 12, (near.Radius + far.Radius) / 2 * 0.985f, Top - 0.46f + (near.Height + far.Height) / 2);
                    Vector3 away = Vector3.Normalize(new(at.X, 0, at.Z)), across = new Vector3(-away.Z, 0, away.X) * 0.021f, up = new(0, 0.024f, 0);
                    parts[StandardMaterials.Flame].Quad(
                        at - up + away * 0.006f, at + across + away * 0.006f, at + up + away * 0.006f,
                        at - across + away * 0.006f, MaterialColors.Glow.Low, MaterialColors.Glow.High);
                }
        }
    }
}
