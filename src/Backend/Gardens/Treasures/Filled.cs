namespace Hollyrest.Backend.Gardens;

/// Vessel with a heap of things in it, which begins at the given height.
sealed record Filled(Form Vessel, Heap Heap, float Height) : Form
{
    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(Vessel);
        bundle.Put(Heap, new(0, Height, 0));
    }
}
