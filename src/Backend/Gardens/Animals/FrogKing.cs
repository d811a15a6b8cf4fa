using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Large frog with a crown, on a birdbath.
sealed record FrogKing : Form
{
    const float Size = 2.7f;

    static readonly Vector3 seat = new(0, 0.8f, -0.06f);

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Bath());
        bundle.Put(new Frog(), seat, scale: Size);
        bundle.Put(new Crown(), seat + new Vector3(0, 0.134f, 0.05f) * Size, new Vector3(-8, 0, 6));
    }

    sealed record Crown : MeshForm
    {
        const int Points = 7;
        const float Wide = 0.075f;

        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var gold = parts[StandardMaterials.Metal].Lathe(
                default, [(Wide, 0), (Wide * 1.06f, 0.035f), (Wide * 0.9f, 0.035f), (Wide * 0.86f, 0)], MaterialColors.Brass, 14);
            for (int i = 0; i < Points; i++)
            {
                float angle = i * MathF.Tau / Points;
                gold.Tube([Ways.Around(angle, Wide, 0.03f), Ways.Around(angle, Wide * 1.25f, 0.09f)], 0.016f, 0.004f, MaterialColors.Brass, 4)
                    .Ball(Ways.Around(angle, Wide * 1.26f, 0.096f), new(0.011f), "#B3203F #F27A8C", random, coarse: true);
            }
        }
    }
}
