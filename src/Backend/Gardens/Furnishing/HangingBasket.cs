using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Flowers that fall over the edge of a wire bowl on three chains.
sealed record HangingBasket : Form
{
    public Blossom Blossom { get; init; } = new Bell { Petals = "#8A3FC0 #D6A0F6", Length = 1.1f, Size = 0.045f };
    public ColorRamp Leaves { get; init; } = "#3A8038 #93D058";

    public override void Put(BundleBuilder bundle) => bundle.Move(default, () => bundle.Put(new Basket(Blossom, Leaves)), turn: new(2, 5, 2), seconds: 5);

    sealed record Basket(Blossom Blossom, ColorRamp Leaves) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            const float Y = -0.62f;
            parts[StandardMaterials.Plain].Lathe(
                new(0, Y - 0.17f, 0), [(0.06f, 0), (0.18f, 0.05f), (0.23f, 0.15f), (0.24f, 0.18f), (0.21f, 0.18f)], "#6E4E32 #A98258", 12);
            for (int i = 0; i < 3; i++)
                parts[StandardMaterials.Metal].Tube([Ways.Around(i * MathF.Tau / 3, 0.23f, Y), default], 0.005f, 0.005f, MaterialColors.Iron, 3);
            var mesh = parts[StandardMaterials.Leaf];
            for (int i = 0; i < 13; i++)
            {
                var away = Ways.SpreadOverBall(i, 13, 0.8f);
                mesh.LeafyBall(new Vector3(0, Y + 0.03f, 0) + away * new Vector3(0.22f, 0.13f, 0.22f), new(0.09f, 0.075f, 0.09f), 0.055f, Leaves, random);
            }
            for (int i = 0; i < 7; i++)
                mesh.Blade(Ways.Around(i * MathF.Tau / 7, 0.24f, Y), i * MathF.Tau / 7, new(0.36f, 0.06f, -0.3f, 1.1f, 0.2f, 0.5f), Leaves);
            for (int i = 0; i < 34; i++)
            {
                var away = Ways.SpreadOverBall(i, 34, 0.86f);
                Blossom.Put(mesh, new Vector3(0, Y - 0.01f, 0) + away * new Vector3(0.33f, 0.2f, 0.33f), away + new Vector3(0, 0.1f, 0), random);
            }
        }
    }
}
