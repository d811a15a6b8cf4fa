using System.Xml.Linq;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Catalogue of all models, and the bundles that are made of them.
public static class Models
{
    /// Number of variations of each flower in the game.
    const int Variations = 3;

    static readonly Dictionary<string, Model> byName = new[]
    {
        Trees.All, Shrubs.All, Flowers.All, WildFlowers.All, Exotics.All, Climbers.All, WaterPlants.All, Carpets.All, Pots.All, Seats.All,
        Lights.All, WaterFeatures.All, Decor.All, Coverings.All, Beasts.All, Keepsakes.All, GrandPrizes.All, Rewards.All,
    }.SelectMany(static some => some)
        .ToDictionary(static model => model.Name);

    public static IReadOnlyCollection<Model> All => byName.Values;

    /// Makes a bundle whose main asset is the model, standing on the ground at the origin. The same name and variant always give the same bytes.
    public static Bundle Make(string name, string? variant = null) => Make(new(name) { HasColliders = true }, Form(name, variant));

    /// Makes the model in its pose for the item picture.
    public static Bundle MakePosed(string name, string? variant = null) => Make(new(name), Form(name, variant).Posed);

    static Bundle Make(BundleBuilder bundle, Form form)
    {
        bundle.Put(form);
        if (form.StackingSpace is { } shelf)
            bundle.Add(new XElement(
                "Object", new XAttribute("name", "stackdim"), new XAttribute("position", BundleBuilder.FormatValue(shelf.Center)),
                new XAttribute("scale", BundleBuilder.FormatValue(shelf.Size))));
        return bundle.Pack();
    }

    /// Makes the bundle that the game puts into gardens. Materials come without their sample, animals with their movements, and flowers in several variations,
    /// so that a border doesn't repeat a single plant.
    public static Bundle MakeForGame(string name, string? variant = null) => Form(name, variant) switch
    {
        Sample sample => Make(name, "MaterialReplacementHolder", bundle => bundle.Bring(sample.Material())),
        Perennial flower => Make(name, "ItemAdditionalSpawnerData", bundle => PutLooks(bundle, flower)),
        Flight flight => Make(name, "ItemPosedObjectHolder", flight.PutFlock),
        var form => Make(new(name) { HasColliders = true, IsForGame = true }, form),
    };

    static Bundle Make(string name, string root, Action<BundleBuilder> put)
    {
        var bundle = new BundleBuilder(name, root) { HasColliders = true };
        put(bundle);
        return bundle.Pack();
    }

    /// Adds the variations of a flower. The game shows one of them at each place.
    static void PutLooks(BundleBuilder bundle, Form form)
    {
        bundle.Set("primaryInstances", string.Join(", ", Enumerable.Range(0, Variations).Select(static look => $"#look-{look}")));
        for (int i = 0; i < Variations; i++)
        {
            var look = form with { Seed = form.Seed + i };
            bundle.PutInto(new("Object", new XAttribute("name", $"look-{i}"), new XAttribute("active", i == 0)), () => bundle.Put(look));
        }
    }

    public static Model Find(string name) => byName.GetValueOrDefault(name) ?? throw new ArgumentException($"There is no model \"{name}\".");

    internal static Form Form(string name, string? variant = null)
    {
        var model = Find(name);
        return model[variant ?? model.Variants[0]];
    }
}
