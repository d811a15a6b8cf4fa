using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// What a fair shows of its animals.
static class FairPieces
{
    /// As far as it has grown, for a picture. One looks down on it a little.
    public static Form Make(string animal, float grown) => new Inclined(Topiary.InBed(Menagerie.All[animal] with { Grown = grown }), new(7, 0, 0));

    sealed record Inclined(Form Of, Vector3 Angles) : Form
    {
        public override void Put(Plot plot) => plot.Put(Of, default, Angles);
    }
}
