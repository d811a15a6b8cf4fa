using System.Numerics;
using System.Xml.Linq;

namespace Hollyrest.Backend.Gardens;

/// Writes the places of a garden as slots for the game. src/Game/Design/README.md describes the format.
static class Slots
{
    public static XElement Of(Place place, IEnumerable<int> categories)
    {
        var slot = new XElement("Spawner", new XAttribute("name", place.Name), new XAttribute("position", BundleBuilder.FormatValue(place.At)),
            new XAttribute("categoryFilterIds", string.Join(", ", categories)), new XAttribute("size", BundleBuilder.FormatValue(place.Room)));
        // Materials aren't limited by size.
        if (place.Spot != Spot.Material) slot.Add(((string[])["sizeLimitX", "sizeLimitY", "sizeLimitZ"]).Select(static limit => new XAttribute(limit, true)));
        // Hanging items are below their slot, and so is its icon.
        if (place.Spot == Spot.Hanging) slot.Add(new XAttribute("iconOffset", BundleBuilder.FormatValue(-Vector3.UnitY * place.Room.Y)));
        if (place.On is { } below)
            slot.Add(new XAttribute("alignToOtherSpawner", "#" + below), new XAttribute("myPivot", "Bottom"), new XAttribute("targetPivot", "Top"));
        slot.Add(Turn(place.On is null ? "rotation" : "alignmentRotationOffset", place.Turn));
        if (place.CoveredObjects.Count > 0)
            slot.Add(
                new XAttribute("spawnerType", "MaterialReplacement"),
                Module("MaterialReplacementSpawner", "renderersForMaterialReplacement", place.CoveredObjects));
        if (place.Copies.Count > 0)
        {
            var (type, module, list) = place.IsGroup ? ("Group", "GroupSpawner", "linkedSpawners") : ("Area", "AreaScatterSpawner", "areaPoints");
            slot.Add(
                new XAttribute("spawnerType", type),
                Module(module, list, place.Copies.Select(static (_, i) => $"copy-{i}")),
                place.Copies.Select((_, i) => Copy(place, i)));
        }
        return slot;
    }

    /// Writes a copy of a place. In a group it is a slot itself, which takes the same item as the others.
    static XElement Copy(Place place, int number)
    {
        var copy = new XElement(
            place.IsGroup ? "Spawner" : "Object", new XAttribute("name", $"copy-{number}"),
            new XAttribute("position", BundleBuilder.FormatValue(place.Copies[number])),
            Turn("rotation", place.TurnOf(number)));
        if (place.IsGroup) copy.Add(new XAttribute("size", BundleBuilder.FormatValue(place.Room)));
        return copy;
    }

    static XAttribute Turn(string attribute, float degrees) => new(attribute, BundleBuilder.FormatValue(new Vector3(0, degrees, 0)));

    static XElement Module(string name, string list, IEnumerable<string> names) =>
        new("With", new XElement(name, new XAttribute(list, string.Join(", ", names.Select(static one => "#" + one)))));
}
