namespace Hollyrest.Backend.Gardens;

sealed record Crate : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var wood = parts[StandardMaterials.Plain];
        wood.Plank(new(0, 0.03f, 0), new(1.1f, 0.04f, 0.7f), MaterialColors.Teak);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            for (int board = 0; board < 2; board++)
                wood.Plank(new(0, 0.13f + board * 0.17f, side * 0.36f), new(1.16f, 0.14f, 0.035f), MaterialColors.Teak)
                    .Plank(new(side * 0.56f, 0.13f + board * 0.17f, 0), new(0.035f, 0.14f, 0.72f), MaterialColors.Teak);
            foreach (float end in (ReadOnlySpan<float>)[-1, 1]) wood.Plank(new(end * 0.53f, 0.2f, side * 0.33f), new(0.06f, 0.4f, 0.06f), MaterialColors.Oak);
        }
    }
}
