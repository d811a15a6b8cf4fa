using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Makes the models for the pictures of a fair's topiaries.
static class FairTopiaries
{
    /// Makes a topiary in its bed, grown to a share from 0 to 1. It is tilted forwards, so that the picture shows it slightly from above.
    public static Form Make(string animal, float grown) => new Inclined(Topiary.InBed(Menagerie.All[animal] with { Grown = grown }), new(7, 0, 0));

    sealed record Inclined(Form Of, Vector3 Angles) : Form
    {
        public override void Put(BundleBuilder bundle) => bundle.Put(Of, default, Angles);
    }
}
