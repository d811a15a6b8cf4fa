using System.Collections.Concurrent;
using System.Numerics;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Challenges;

/// Says how many stars a garden deserves: for places that are filled, for the theme, for colours that go together and for variety, with a little luck.
/// It follows from the garden alone, so a garden has its stars for good.
sealed class Judge
{
    const float Most = 5, Least = 1, Luck = 0.3f;

    /// Of all merits, what is enough for every star, and the stars that it costs to have none.
    const float Best = 0.97f, Strictness = 5.5f;

    static readonly ConcurrentDictionary<Theme, Judge> judges = [];

    /// By the number of the item.
    readonly Merits[] merits = new Merits[Items.All.Max(static item => item.Id) + 1];
    readonly int[] wanted;

    Judge(Theme theme)
    {
        Rule[] rules = [.. theme.Rules.Select(static text => Rule.All.First(rule => rule.Text == text))];
        wanted = [.. rules.Select(static rule => rule.Count)];
        foreach (var item in Items.All)
        {
            long met = 0;
            for (int i = 0; i < rules.Length; i++)
                if (rules[i].IsMetBy(item)) met |= 1L << i;
            merits[item.Id] = new(Tally.Of((long)(item.Hues & ~Palette.Quiet)), Tally.Of(met), 1UL << (item.Family - Family.Tree));
        }
    }

    public static Judge Of(Challenge challenge) => judges.GetOrAdd(challenge.Theme, static theme => new(theme));

    /// Of five.
    public float Score(ReadOnlySpan<int> items)
    {
        ulong hues = 0, rules = 0, families = 0;
        int filled = 0;
        uint chance = 2166136261;
        for (int i = 0; i < items.Length; i++)
        {
            int item = items[i];
            chance = (chance ^ (uint)item) * 16777619;
            if (item == 0) continue;
            ref readonly var merit = ref merits[item];
            hues += merit.Hues;
            rules += merit.Rules;
            families |= merit.Family;
            filled++;
        }
        float fullness = filled / (float)items.Length;
        float variety = Math.Min(1, BitOperations.PopCount(families) / (0.75f * items.Length));
        float earned = 0.45f * fullness + 0.2f * Theme(rules) + 0.2f * Harmony(hues) + 0.15f * variety;
        float stars = Most - Strictness * (Best - earned) + Luck * ((chance >> 8) / (float)(1 << 24) - 0.5f);
        return MathF.Round(Math.Clamp(stars, Least, Most), 2);
    }

    /// Who does just what the rules ask for is halfway there.
    float Theme(ulong rules)
    {
        if (wanted is []) return 1;
        float sum = 0;
        for (int i = 0; i < wanted.Length; i++) sum += Math.Min(1, Tally.Get(rules, i) / (1.5f * wanted[i] + 1));
        return sum / wanted.Length;
    }

    /// A garden without any flowers is calm, and a little dull.
    static float Harmony(ulong hues)
    {
        int all = Tally.Sum(hues);
        return all == 0 ? 0.5f : Math.Max(0, 1 - 2 * (all - Palette.Together(hues)) / (float)all);
    }

    /// What an item brings to a garden, ready to be added up.
    readonly record struct Merits(ulong Hues, ulong Rules, ulong Family);
}
