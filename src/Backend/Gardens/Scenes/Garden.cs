using System.Numerics;
using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A place with its own hour, light and colours, and with room for what players put there.
public abstract class Garden
{
    public static IReadOnlyList<Garden> All { get; } = [new PathToTheBench()];

    public abstract string Name { get; }

    public abstract IReadOnlyList<Place> Places { get; }

    internal abstract Hour Hour { get; }
    internal virtual float Wind => 1;

    /// From where it is seen, in degrees up and aside, and how much of it: upright, and across in a narrow window.
    internal abstract (Vector3 At, Vector3 Angles, float View, float Across) Camera { get; }

    /// Everything that is there before the player comes.
    internal abstract void Lay(Plot plot);

    /// The scene. Each place is an empty object of its name; those of an area have one below them for each copy.
    /// With everything that it shows in its own picture, or without.
    public Bundle Make(bool filled = false)
    {
        var plot = new Plot(Name);
        plot.Light(Hour, Wind);
        var (at, angles, view, across) = Camera;
        plot.Add(new XElement(nameof(Stage.Camera), new XAttribute("name", "camera"), new XAttribute("position", Plot.Spell(at)), new XAttribute("rotation", Plot.Spell(angles)), new XAttribute("fieldOfView", view), new XAttribute("across", across)));
        Lay(plot);
        foreach (var place in Places) plot.Mark(place);
        if (filled)
            foreach (var place in Places.Where(static place => place is { Shows: not "", Spot: not Spot.Material }))
                foreach (var copy in place.Copies is [] ? [Vector3.Zero] : place.Copies)
                    plot.Put(Models.Form(place.Shows, place.Variant), place.At + Vector3.Transform(copy, Quaternion.CreateFromYawPitchRoll(place.Turn * MathF.PI / 180, 0, 0)), place.Turn + copy.X * 97);
        return plot.Pack();
    }
}
