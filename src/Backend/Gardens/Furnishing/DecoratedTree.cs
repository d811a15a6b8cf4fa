namespace Hollyrest.Backend.Gardens;

/// Tree with things hung around its crown. Several kinds of them alternate.
sealed record DecoratedTree(Form Tree, Form[] Things, float Wide, float High) : Form
{
    public int Count { get; init; } = 7;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(Tree);
        var random = new Random(Seed);
        for (int i = 0; i < Count; i++)
            bundle.Put(Things[i % Things.Length],
                Ways.Around(i * MathF.Tau / Count + 0.5f, Wide * random.Between(0.7f, 1), High + random.Between(-0.25f, 0.35f)));
    }
}
