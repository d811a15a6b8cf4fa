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
    internal abstract void Lay(BundleBuilder bundle);

    /// Name of a watering can that decorates several gardens, away from their slots. They share its bundle, so the game loads it only once.
    public const string SharedCanName = "forgotten-can";

    internal virtual Vector3? SharedCanPosition => null;

    public static Bundle MakeSharedCan()
    {
        var bundle = new BundleBuilder(SharedCanName);
        bundle.Put(Models.Form("watering can"), turn: 130);
        return bundle.Pack();
    }

    /// Adds boughs at the upper edge of the garden's picture. The game leaves them out, since they would hang in front of its camera.
    internal virtual void HangBoughs(BundleBuilder bundle) { }

    /// Makes the scene for pictures, optionally with the models of its places. Each place is an empty object below "places", with a child for every copy.
    public Bundle Make(bool filled = false)
    {
        var bundle = Begin("Object");
        HangBoughs(bundle);
        bundle.Mark(Places);
        if (filled)
            foreach (var place in Places.Where(static place => place.Spot != Spot.Material)) bundle.Fill(place);
        return bundle.Pack();
    }

    /// Makes the scene for the game, in which each place is a slot for items of the given categories.
    public Bundle MakeForGame(Func<Place, IEnumerable<int>> categories)
    {
        var bundle = Begin("SceneData");
        foreach (var place in Places) bundle.Add(Slots.Of(place, categories(place)));
        if (SharedCanPosition is { } spot)
            bundle.Add(new XElement(
                "ExternalResourceHolder", new XAttribute("name", "forgotten"),
                new XAttribute("position", BundleBuilder.FormatValue(spot)), new XAttribute("commonResourceName", SharedCanName)));
        return bundle.Pack();
    }

    BundleBuilder Begin(string root)
    {
        var bundle = new BundleBuilder(Name, root);
        bundle.Light(Hour);
        var (at, angles, view, across) = Camera;
        bundle.Add(new XElement(
            nameof(Stage.Camera), new XAttribute("name", "camera"), new XAttribute("position", BundleBuilder.FormatValue(at)),
            new XAttribute("rotation", BundleBuilder.FormatValue(angles)), new XAttribute("fieldOfView", view),
            new XAttribute("minHorizontalFieldOfView", across)));
        Lay(bundle);
        return bundle;
    }
}
