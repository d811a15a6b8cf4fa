using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// All things that gardens can be made of.
public static class Models
{
    static readonly Dictionary<string, Model> byName = new[] { Trees.All, Shrubs.All, Flowers.All, WildFlowers.All, Exotics.All, Climbers.All, WaterPlants.All, Carpets.All, Pots.All,
        Seats.All, Lights.All, Waters.All, Decor.All, Coverings.All, Beasts.All, Keepsakes.All, GrandPrizes.All, Rewards.All }
        .SelectMany(static some => some).ToDictionary(static model => model.Name);

    public static IReadOnlyCollection<Model> All => byName.Values;

    /// A bundle whose main asset is the thing, standing on the ground at the origin. The same name and variant always give the same bytes.
    public static Bundle Make(string name, string? variant = null)
    {
        var plot = new Plot(name) { CanBeHit = true };
        var form = Form(name, variant);
        plot.Put(form);
        if (form.Shelf is { } shelf)
            plot.Add(new XElement("Object", new XAttribute("name", "stackdim"), new XAttribute("position", Plot.Spell(shelf.Center)), new XAttribute("scale", Plot.Spell(shelf.Size))));
        return plot.Pack();
    }

    /// As the game puts it into gardens: of what covers floors, walls and water, that alone.
    public static Bundle MakeForGame(string name, string? variant = null)
    {
        if (Form(name, variant) is not Sample sample) return Make(name, variant);
        var plot = new Plot(name, "MaterialReplacementHolder");
        plot.Bring(sample.Material());
        return plot.Pack();
    }

    public static Model Find(string name) => byName.GetValueOrDefault(name) ?? throw new ArgumentException($"There is no model \"{name}\".");

    internal static Form Form(string name, string? variant = null)
    {
        var model = Find(name);
        return model[variant ?? model.Variants[0]];
    }
}
