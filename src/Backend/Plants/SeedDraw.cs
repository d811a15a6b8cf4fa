using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Plants;

/// Draws the contents of a seed box. The probabilities that players see come from the same weights.
sealed class SeedDraw
{
    /// For each pack the plants that it may hold, and how likely each is.
    readonly List<Dictionary<Seed, double>> packs;

    /// A guaranteed new plant is replaced by any plant if the player has found all.
    public SeedDraw(SeedBox box, IReadOnlySet<int> found)
    {
        List<Seed> all = [.. box.Seeds],
            promised = all.FindAll(seed => seed.Rarity == box.GuaranteedRarity),
            unknown = all.FindAll(seed => !found.Contains(seed.Id));
        packs = [.. Enumerable.Range(0, box.Packs)
            .Select(i => Weigh(i < box.GuaranteedPacks ? promised : i == 0 && box.HasNewPlant && unknown.Count > 0 ? unknown : all))];
    }

    /// Returns the probability of each seed. Rarities have weights, and all seeds of a rarity are equally likely.
    static Dictionary<Seed, double> Weigh(List<Seed> seeds)
    {
        var rarities = seeds.GroupBy(static seed => seed.Rarity).ToList();
        double total = rarities.Sum(static rarity => rarity.Key.Weight);
        return rarities.SelectMany(static rarity => rarity, (rarity, seed) => (Seed: seed, Chance: rarity.Key.Weight / total / rarity.Count()))
            .ToDictionary(static one => one.Seed, static one => one.Chance);
    }

    /// Probability of each rarity in percent, averaged over the packs of the box.
    public Dictionary<int, double> Chances => packs.SelectMany(static pack => pack).GroupBy(static one => one.Key.Rarity.Id, static one => one.Value)
        .ToDictionary(static rarity => rarity.Key, rarity => Math.Round(rarity.Sum() * 100 / packs.Count, 2));

    public static Seed Pick(List<Seed> seeds, Random random) => Pick(Weigh(seeds), random.NextDouble());

    /// Draws the seeds of all packs, the rarest last.
    public List<Seed> Open(Random random) => [.. packs.Select(pack => Pick(pack, random.NextDouble())).OrderBy(static seed => seed.Rarity.Id)];

    static Seed Pick(Dictionary<Seed, double> pack, double luck)
    {
        foreach (var (seed, chance) in pack)
            if ((luck -= chance) < 0) return seed;
        return pack.Keys.Last();
    }
}
