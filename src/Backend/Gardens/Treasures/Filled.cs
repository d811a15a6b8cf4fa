namespace Hollyrest.Backend.Gardens;

/// What is heaped up lies in something, at this height.
sealed record Filled(Form Vessel, Heap Heap, float Height) : Form
{
    public override void Put(Plot plot)
    {
        plot.Put(Vessel);
        plot.Put(Heap, new(0, Height, 0));
    }
}
