using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;

namespace Benchmarks;

/// Scoring 10,000 gardens, compared with a plain loop that counts which of their items meet the theme's rules.
sealed class JudgedGardens : IMeasure
{
    const int Count = 10_000;

    public string Name => "JudgedGardens";
    public double Limit => 3;

    public double Ratio()
    {
        var since = new DateTime(2027, 3, 10);
        Entry[] entries = [.. Calendar.Between(since, since.AddMonths(3)).SelectMany(NeighbourGardens.EntriesFor).Take(Count)];
        (Judge Judge, int[] Items)[] gardens = [.. entries.Select(static entry => (Judge.Of(entry.Challenge), entry.Items))];

        Item?[] catalogue = [.. Enumerable.Range(0, Items.All.Max(static item => item.Id) + 1).Select(Items.Find)];
        var meets = Rule.All.ToDictionary(static rule => rule.Id, rule => catalogue.Select(item => item is not null && rule.IsMetBy(item)).ToArray());
        (bool[][] Rules, int[] Items)[] plain = [.. entries.Select(entry => (entry.Challenge.Rules.Select(rule => meets[rule.Id]).ToArray(), entry.Items))];

        float stars = 0;
        int met = 0;
        return SideBySide.Ratio(
            () => { foreach (var (judge, items) in gardens) stars += judge.Score(items); },
            () =>
            {
                foreach (var (rules, items) in plain)
                    foreach (int item in items)
                        foreach (bool[] rule in rules)
                            if (rule[item]) met++;
            });
    }
}
