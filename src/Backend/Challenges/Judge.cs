using System.Collections.Concurrent;
using System.Numerics;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Challenges;

/// Scores a garden with up to five stars. It starts above the maximum and loses stars for empty slots, ignored rules, little variety and clashing colours.
/// The score is deterministic: even its random part depends on the items alone.
sealed class Judge
{
    const float BaseScore = 5.2f, MaxScore = 5, MinScore = 1, RandomRange = 0.3f;

    /// Highest loss of stars for empty slots, for ignored rules and for a lack of variety.
    const float MaxEmptySlotsPenalty = 2, MaxRulesPenalty = 1.6f, MaxVarietyPenalty = 1;

    /// Loss of stars for each clashing colour, and the highest loss for all of them.
    const float ClashPenalty = 0.25f, MaxClashPenalty = 1;

    static readonly ConcurrentDictionary<Theme, Judge> judges = [];

    /// Indexed by the item's id.
    readonly Merits[] merits = new Merits[Items.All.Max(static item => item.Id) + 1];
    readonly int[] requiredCounts;

    Judge(Theme theme)
    {
        Rule[] rules = [.. theme.Rules.Select(static text => Rule.All.First(rule => rule.Text == text))];
        requiredCounts = [.. rules.Select(static rule => rule.Count)];
        foreach (var item in Items.All)
        {
            long met = 0;
            for (int i = 0; i < rules.Length; i++)
                if (rules[i].IsMetBy(item)) met |= 1L << i;
            merits[item.Id] = new(PackedCounters.Of((long)(item.Hues & ~Palette.Quiet)), PackedCounters.Of(met), 1UL << (item.Family - Family.Tree));
        }
    }

    public static Judge Of(Challenge challenge) => judges.GetOrAdd(challenge.Theme, static theme => new(theme));

    /// Stars, from 1 to 5, for the ids of the items in all slots.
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
        // Three different families among four items are enough. Empty slots are ignored here, as they already cost stars.
        float kinds = Math.Min(1, BitOperations.PopCount(families) / (0.75f * Math.Max(1, filled)));
        float lost = MaxEmptySlotsPenalty * (1 - filled / (float)items.Length)
            + MaxRulesPenalty * (1 - GetFulfilledShare(rules))
            + MaxVarietyPenalty * (1 - kinds)
            + Math.Min(MaxClashPenalty, ClashPenalty * (PackedCounters.Sum(hues) - Palette.Together(hues)));
        return MathF.Round(Math.Clamp(BaseScore - lost + RandomRange * ((chance >> 8) / (float)(1 << 24) - 0.5f), MinScore, MaxScore), 2);
    }

    /// Share of the theme's rules that the garden fulfils, from 0 to 1. Just the required number of items gives about half.
    float GetFulfilledShare(ulong rules)
    {
        float sum = 0;
        for (int i = 0; i < requiredCounts.Length; i++) sum += Math.Min(1, PackedCounters.Get(rules, i) / (1.5f * requiredCounts[i] + 1));
        return requiredCounts is [] ? 1 : sum / requiredCounts.Length;
    }

    /// Contribution of an item to the score: its colours and the rules that it meets as packed counters, and its family as a flag.
    readonly record struct Merits(ulong Hues, ulong Rules, ulong Family);
}
