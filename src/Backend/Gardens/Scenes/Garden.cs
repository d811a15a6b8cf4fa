using System.Numerics;
using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A place with its own hour, light and colours, and with room for what players put there.
public abstract class Garden
{
    public static IReadOnlyList<Garden> All { get; } =
    [
        new PathToTheBench(), new MapleAndEmber(), new BlueCourtyard(), new DryRiver(), new LotusSteps(), new AboveTheHarbour(),
    ];

    public abstract string Name { get; }

    public abstract IReadOnlyList<Place> Places { get; }

    internal abstract Hour Hour { get; }

    /// From where it is seen, in degrees up and aside, and how much of it: upright, and across in a narrow window.
    internal abstract (Vector3 At, Vector3 Angles, float View, float Across) Camera { get; }

    /// Everything that is there before the player comes.
    internal abstract void Lay(Plot plot);

    /// Several gardens share the watering can that the last gardener left behind. It stands where nobody can put anything.
    public const string Forgotten = "forgotten-can";

    internal virtual Vector3? ForgottenAt => null;

    public static Bundle MakeForgotten()
    {
        var plot = new Plot(Forgotten);
        plot.Put(Models.Form("watering can"), turn: 130);
        return plot.Pack();
    }

    /// Boughs at the upper edge of the garden's own picture. Players look from where these would hang.
    internal virtual void Hang(Plot plot) { }

    /// The scene, with everything that its own picture shows, or without. Each place is an empty
    /// object of its name below "places"; those of an area have one for each copy.
    public Bundle Make(bool filled = false)
    {
        var plot = Begin("Object");
        Hang(plot);
        plot.Mark(Places);
        if (filled)
            foreach (var place in Places.Where(static place => place.Spot != Spot.Material)) plot.Fill(place);
        return plot.Pack();
    }

    /// The scene as the game needs it: each place is a slot for things of certain categories, named by their numbers.
    public Bundle MakeForGame(Func<Place, IEnumerable<int>> categories)
    {
        var plot = Begin("SceneData");
        foreach (var place in Places) plot.Add(Slots.Of(place, categories(place)));
        if (ForgottenAt is { } spot)
            plot.Add(new XElement(
                "ExternalResourceHolder", new XAttribute("name", "forgotten"),
                new XAttribute("position", Plot.Spell(spot)), new XAttribute("commonResourceName", Forgotten)));
        return plot.Pack();
    }

    Plot Begin(string root)
    {
        var plot = new Plot(Name, root);
        plot.Light(Hour);
        var (at, angles, view, across) = Camera;
        plot.Add(new XElement(
            nameof(Stage.Camera), new XAttribute("name", "camera"), new XAttribute("position", Plot.Spell(at)),
            new XAttribute("rotation", Plot.Spell(angles)), new XAttribute("fieldOfView", view), new XAttribute("across", across)));
        Lay(plot);
        return plot;
    }
}
