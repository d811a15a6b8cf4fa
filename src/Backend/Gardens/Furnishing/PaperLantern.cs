namespace Hollyrest.Backend.Gardens;

/// Paper around a light; it hangs from its place and sways.
sealed record PaperLantern : Form
{
    public ColorRamp Paper { get; init; } = "#F08A4A #FFE0A8";
    public float Size { get; init; } = 0.2f;
    public float Cord { get; init; } = 0.3f;

    public override void Put(BundleBuilder bundle) => bundle.Move(default, () =>
    {
        bundle.Put(new Globe(Paper, Size, Cord));
        bundle.Shine(new(0, -Cord - Size, 0), 2.2f, 0.8f);
    }, turn: new(3, 0, 4), seconds: 4.5f);

    sealed record Globe(ColorRamp Paper, float Size, float Cord) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var frame = parts[StandardMaterials.Plain].Tube([default, new(0, -Cord, 0)], 0.006f, 0.006f, MaterialColors.Iron, 3);
            frame.Lathe(new(0, -Cord - 0.02f, 0), [(Size * 0.42f, 0), (Size * 0.42f, 0.03f)], MaterialColors.Bark, 10)
                .Lathe(new(0, -Cord - Size * 1.72f, 0), [(Size * 0.42f, -0.02f), (Size * 0.42f, 0.01f)], MaterialColors.Bark, 10);
            // Ribbed, as if it could be folded.
            parts[StandardMaterials.Paper].Lathe(new(0, -Cord - Size * 1.7f, 0), [.. Enumerable.Range(0, 12)
                .Select(i => (Size * (0.42f + 0.58f * MathF.Sin(i * MathF.PI / 11)) * (i % 2 == 0 ? 0.96f : 1.03f), i * Size * 1.7f / 11))], Paper, 12);
        }
    }
}
