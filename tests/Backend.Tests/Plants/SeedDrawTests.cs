using Hollyrest.Backend.Content;
using Hollyrest.Backend.Plants;

public class SeedDrawTests
{
    const int Boxes = 1_000_000;

    [Fact]
    public void A_million_boxes_hold_what_they_promise_as_often_as_players_are_told() => Parallel.ForEach(SeedBox.All, static box =>
    {
        HashSet<int> found = [1001, 1007, 1013];
        var draw = new SeedDraw(box, found);
        var random = new Random(box.Id);
        var counts = Seed.All.ToDictionary(static seed => seed, static _ => 0);
        for (int i = 0; i < Boxes / SeedBox.All.Count + 1; i++)
        {
            var packs = draw.Open(random);
            Assert.Equal(box.Packs, packs.Count);
            if (box.GuaranteedRarity is { } promised) Assert.True(packs.Count(seed => seed.Rarity == promised) >= box.GuaranteedPacks);
            if (box.HasNewPlant) Assert.Contains(packs, seed => !found.Contains(seed.Id));
            if (box.Region is { } region) Assert.All(packs, seed => Assert.Equal(region, seed.Region));
            foreach (var seed in packs) counts[seed]++;
        }
        double all = counts.Values.Sum();
        var told = draw.Chances;
        Assert.Equal(100, told.Values.Sum(), 0.05);
        foreach (var rarity in Rarity.All)
        {
            double seen = counts.Where(one => one.Key.Rarity == rarity).Sum(static one => one.Value) * 100 / all;
            // Tolerance: four standard deviations of the sampled share.
            double share = told.GetValueOrDefault(rarity.Id) / 100;
            Assert.Equal(told.GetValueOrDefault(rarity.Id), seen, 0.01 + 400 * Math.Sqrt(share * (1 - share) / all));
        }
    });

    [Fact]
    public void Who_has_found_everything_still_gets_packs() =>
        Assert.Single(new SeedDraw(SeedBox.Discovery, Seed.All.Select(static seed => seed.Id).ToHashSet()).Open(new(1)));
}
