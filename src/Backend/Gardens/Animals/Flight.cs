using System.Numerics;
using System.Xml.Linq;

namespace Hollyrest.Backend.Gardens;

/// Three that fly together. In its picture, and wherever nothing moves, they stand in the air.
sealed record Flight(Solid Bird) : Form
{
    const float Above = 0.45f, Size = 0.75f;

    /// In gardens, where one sees them from afar.
    const float High = 2.3f, Larger = 2;

    static readonly (Vector3 At, Vector3 Angles)[] poses =
    [
        (new(-0.07f, -0.2f, 0.08f), new(-10, 30, 14)), (new(0.08f, 0, -0.09f), new(-14, 62, -18)), (new(0, 0.2f, 0.03f), new(-20, 8, 10)),
    ];

    public override void Put(Plot plot)
    {
        foreach (var (at, angles) in poses) plot.Put(Bird, at + Above * Vector3.UnitY, angles, Size);
    }

    /// The game flies them itself, away from their tails, and above all that grows.
    public void PutAlive(Plot plot)
    {
        plot.Set("objectsToDisable", "#flying");
        plot.Set("objectsToEnable", "#resting");
        plot.PutInto(
            new XElement(
                "GlobalFlock", new XAttribute("name", "flying"),
                new XAttribute("position", Plot.Spell(High * Vector3.UnitY)), new XAttribute("areaSize", 1)),
            () => plot.PutInto(new("Flock"), () => plot.Put(Bird, turn: 180, scale: Size * Larger)));
        plot.PutInto(
            new XElement(
                "Object", new XAttribute("name", "resting"), new XAttribute("active", false),
                new XAttribute("position", Plot.Spell((High - Above * Larger) * Vector3.UnitY)), new XAttribute("scale", Larger)),
            () => Put(plot));
    }
}
