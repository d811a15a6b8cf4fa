using System.Collections.Concurrent;
using System.Numerics;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Challenges;

/// Says how many stars a garden deserves: it begins with a little more than all and loses some for what it lacks; luck does a little, too.
/// That follows from the garden alone, so a garden has its stars for good.
sealed class Judge
{
    const float Begin = 5.2f, Most = 5, Least = 1, Luck = 0.3f;

    /// The stars that it costs to fill no place, to care nothing for the theme, and to have the same kind of thing everywhere.
    const float Places = 2, Wishes = 1.6f, Variety = 1;

    /// What each colour costs that doesn't go with the others, and all of them at most.
    const float Clash = 0.25f, Clashes = 1;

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
        foreach (int item in items)
        {
            chance = (chance ^ (uint)item) * 16777619;
            if (item == 0) continue;
            ref readonly var merit = ref merits[item];
            hues += merit.Hues;
            rules += merit.Rules;
            families |= merit.Family;
            filled++;
        }
        // Of four things, three kinds are enough. Empty places don't count here once more.
        float kinds = Math.Min(1, BitOperations.PopCount(families) / (0.75f * Math.Max(1, filled)));
        float lost = Places * (1 - filled / (float)items.Length) + Wishes * (1 - Theme(rules)) + Variety * (1 - kinds)
            + Math.Min(Clashes, Clash * (Tally.Sum(hues) - Palette.Together(hues)));
        return MathF.Round(Math.Clamp(Begin - lost + Luck * ((chance >> 8) / (float)(1 << 24) - 0.5f), Least, Most), 2);
    }

    /// Who does just what the rules ask for is halfway there.
    float Theme(ulong rules)
    {
        float sum = 0;
        for (int i = 0; i < wanted.Length; i++) sum += Math.Min(1, Tally.Get(rules, i) / (1.5f * wanted[i] + 1));
        return wanted is [] ? 1 : sum / wanted.Length;
    }

    /// What an item brings to a garden, ready to be added up.
    readonly record struct Merits(ulong Hues, ulong Rules, ulong Family);
}
