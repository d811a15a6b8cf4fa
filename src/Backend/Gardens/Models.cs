using Stage;

namespace Hollyrest.Backend.Gardens;

/// All things that gardens can be made of.
public static class Models
{
    static readonly Dictionary<string, Model> byName = new[] { Trees.All, Shrubs.All, Flowers.All, WildFlowers.All, Exotics.All, Climbers.All, WaterPlants.All, Carpets.All, Pots.All,
        Seats.All, Lights.All, Waters.All, Decor.All, Coverings.All, Beasts.All, Rewards.All }
        .SelectMany(static some => some).ToDictionary(static model => model.Name);

    public static IReadOnlyCollection<Model> All => byName.Values;

    /// A bundle whose main asset is the thing, standing on the ground at the origin. The same name and variant always give the same bytes.
    public static Bundle Make(string name, string? variant = null)
    {
        var plot = new Plot(name);
        plot.Put(Form(name, variant));
        return plot.Pack();
    }

    public static Model Find(string name) => byName.GetValueOrDefault(name) ?? throw new ArgumentException($"There is no model \"{name}\".");

    internal static Form Form(string name, string? variant = null)
    {
        var model = Find(name);
        return model[variant ?? model.Variants[0]];
    }
}
