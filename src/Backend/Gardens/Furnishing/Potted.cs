namespace Hollyrest.Backend.Gardens;

sealed record Potted(Vessel Pot, Form Plant, float Scale = 1) : Form
{
    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(Pot);
        bundle.Put(Plant, new(0, Pot.SoilHeight, 0), scale: Scale);
    }
}
