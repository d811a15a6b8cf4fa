namespace Hollyrest.Backend.Gardens;

sealed record WindChime : Form
{
    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Ring());
        for (int i = 0; i < 6; i++)
        {
            float length = 0.24f + i * 0.035f;
            bundle.Move(Ways.Around(i * MathF.Tau / 6, 0.085f, -0.2f), () => bundle.Put(new Pipe(length)), turn: new(5, 0, 5), seconds: 2 + i * 0.3f);
        }
    }

    sealed record Ring : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            parts[StandardMaterials.Plain].Lathe(new(0, -0.2f, 0), [(0.11f, 0), (0.11f, 0.02f)], MaterialColors.Teak, 14)
                .Lathe(new(0, -0.42f, 0), [(0.045f, 0), (0.045f, 0.02f)], MaterialColors.Teak, 10)
                .Tube([new(0, -0.2f, 0), new(0, -0.7f, 0)], 0.003f, 0.003f, "#E9D8B4", 3)
                .Blade(new(0, -0.66f, 0), 0, new(0.14f, 0.09f, -1.57f, 0, 0.1f, 0.6f), MaterialColors.Teak);
            for (int i = 0; i < 3; i++)
                parts[StandardMaterials.Plain].Tube([Ways.Around(i * MathF.Tau / 3, 0.1f, -0.18f), default], 0.003f, 0.003f, "#E9D8B4", 3);
        }
    }

    sealed record Pipe(float Length) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) =>
            parts[StandardMaterials.Metal].Tube([default, new(0, -0.06f, 0)], 0.002f, 0.002f, "#E9D8B4", 3)
                .Tube([new(0, -0.06f, 0), new(0, -0.06f - Length, 0)], 0.016f, 0.016f, MaterialColors.Steel, 7);
    }
}
