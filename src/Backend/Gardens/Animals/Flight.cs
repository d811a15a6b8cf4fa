using System.Numerics;
using System.Xml.Linq;

namespace Hollyrest.Backend.Gardens;

/// Three birds in flight. Pictures and gardens without movement show them in fixed poses.
sealed record Flight(MeshForm Bird) : Form
{
    const float OffsetY = 0.55f;

    /// Height in metres and scale of the birds in gardens: they fly above most plants, and are seen from a distance.
    const float High = 2.3f, Scale = 1.5f;

    static readonly (Vector3 At, Vector3 Angles)[] poses =
    [
        (new(-0.204f, -0.256f, 0.141f), new(335.753f, 352.778f, 39.167f)),
        (new(0.179f, -0.010f, -0.293f), new(334.460f, 94.356f, 318.762f)),
        (new(0.029f, 0.279f, 0.098f), new(314.700f, 36.331f, 23.669f)),
    ];

    public override void Put(BundleBuilder bundle)
    {
        foreach (var (at, angles) in poses) bundle.Put(Bird, at + OffsetY * Vector3.UnitY, angles);
    }

    /// Adds one bird for the game's flock component, which copies it, and a hidden group in fixed poses. The bird is turned round because flocks fly along -z.
    public void PutFlock(BundleBuilder bundle)
    {
        bundle.Set("objectsToDisable", "#flying");
        bundle.Set("objectsToEnable", "#resting");
        bundle.PutInto(
            new XElement(
                "GlobalFlock", new XAttribute("name", "flying"),
                new XAttribute("position", BundleBuilder.FormatValue(High * Vector3.UnitY)), new XAttribute("areaSize", 1)),
            () => bundle.PutInto(new("Flock"), () => bundle.Put(Bird, turn: 180, scale: Scale)));
        bundle.PutInto(
            new XElement(
                "Object", new XAttribute("name", "resting"), new XAttribute("active", false),
                new XAttribute("position", BundleBuilder.FormatValue((High - OffsetY * Scale) * Vector3.UnitY)), new XAttribute("scale", Scale)),
            () => Put(bundle));
    }
}
