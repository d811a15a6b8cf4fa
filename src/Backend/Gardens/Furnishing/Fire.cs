namespace Hollyrest.Backend.Gardens;

sealed record Fire(float Size = 0.3f) : Form
{
    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Logs(Size));
        for (int i = 0; i < 3; i++)
        {
            int which = i;
            bundle.Move(
                Ways.Around(i * Ways.GoldenAngle, Size * 0.12f, Size * 0.1f),
                () => bundle.Put(new Flame(Size * (1 - which * 0.16f)) { Seed = which }),
                turn: new(7, 14, 9), shift: new(0, Size * 0.05f, 0), seconds: 0.7f + i * 0.23f);
        }
        bundle.Shine(new(0, Size * 1.4f, 0), 3.6f, 1.5f);
    }

    sealed record Logs(float Size) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            for (int i = 0; i < 5; i++)
                parts[StandardMaterials.Plain].Tube(
                    [Ways.Around(i * MathF.Tau / 5, Size * 0.75f), Ways.Around(i * MathF.Tau / 5 + 0.3f, Size * 0.08f, Size * 0.5f)],
                    Size * 0.12f, Size * 0.1f, "#3A2820 #8A5E42", 6);
        }
    }

    sealed record Flame(float Size) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            for (int i = 0; i < 7; i++)
                parts[StandardMaterials.Flame].Blade(Ways.Around(i * Ways.GoldenAngle, Size * 0.2f), i * Ways.GoldenAngle,
                    new(Size * random.Between(0.9f, 1.7f), Size * 0.5f, 1.25f, -0.6f, 0.4f, 0.32f), i % 2 == 0 ? "#FFC23A #FF6A1E" : "#FFF0A0 #FFA42E");
        }
    }
}
