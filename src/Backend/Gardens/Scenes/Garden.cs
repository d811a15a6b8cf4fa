using System.Numerics;
using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Base class of garden scenes: their surroundings, light and camera, and the places where players put items.
public abstract class Garden
{
    public static IReadOnlyList<Garden> All { get; } =
    [
        new PathToTheBench(), new MapleAndEmber(), new BlueCourtyard(), new DryRiver(), new LotusSteps(), new AboveTheHarbour(),
    ];

    public abstract string Name { get; }

    public abstract IReadOnlyList<Place> Places { get; }

    internal abstract Hour Hour { get; }

    /// Camera of the garden's picture: position in metres, angles in degrees, vertical field of view, and the smallest horizontal one, which matters in narrow
    /// windows.
    internal abstract (Vector3 At, Vector3 Angles, float View, float Across) Camera { get; }

    /// Adds everything that belongs to the garden itself.
    internal abstract void Lay(BundleBuilder plot);

    /// Name of a watering can that decorates several gardens, away from their slots. They share its bundle, so the game loads it only once.
    public const string SharedCanName = "forgotten-can";

    internal virtual Vector3? SharedCanPosition => null;

    public static Bundle MakeSharedCan()
    {
        var plot = new BundleBuilder(SharedCanName);
        plot.Put(Models.Form("watering can"), turn: 130);
        return plot.Pack();
    }

    /// Adds boughs at the upper edge of the garden's picture. The game leaves them out, since they would hang in front of its camera.
    internal virtual void HangBoughs(BundleBuilder plot) { }

    /// Makes the scene for pictures, optionally with the models of its places. Each place is an empty object below "places", with a child for every copy.
    public Bundle Make(bool filled = false)
    {
        var plot = Begin("Object");
        HangBoughs(plot);
        plot.Mark(Places);
        if (filled)
            foreach (var place in Places.Where(static place => place.Spot != Spot.Material)) plot.Fill(place);
        return plot.Pack();
    }

    /// Makes the scene for the game, in which each place is a slot for items of the given categories.
    public Bundle MakeForGame(Func<Place, IEnumerable<int>> categories)
    {
        var plot = Begin("SceneData");
        foreach (var place in Places) plot.Add(Slots.Of(place, categories(place)));
        if (SharedCanPosition is { } spot)
            plot.Add(new XElement(
                "ExternalResourceHolder", new XAttribute("name", "forgotten"),
                new XAttribute("position", BundleBuilder.FormatValue(spot)), new XAttribute("commonResourceName", SharedCanName)));
        return plot.Pack();
    }

    BundleBuilder Begin(string root)
    {
        var plot = new BundleBuilder(Name, root);
        plot.Light(Hour);
        var (at, angles, view, across) = Camera;
        plot.Add(new XElement(
            nameof(Stage.Camera), new XAttribute("name", "camera"), new XAttribute("position", BundleBuilder.FormatValue(at)),
            new XAttribute("rotation", BundleBuilder.FormatValue(angles)), new XAttribute("fieldOfView", view), new XAttribute("minHorizontalFieldOfView", across)));
        Lay(plot);
        return plot;
    }
}
