namespace Hollyrest;

/// What a challenge asks for: which items count, and whether there are enough.
public static partial class RuleUtils
{
    /// By the word that rules have for it in content.
    public static FilterType GetFilterType(string key) => key switch
    {
        "categories" => FilterType.Category,
        "climates" => FilterType.Climate,
        "colors" => FilterType.Color,
        "item_types" => FilterType.Type,
        "materials" => FilterType.Material,
        "styles" => FilterType.Style,
        "traits" => FilterType.Trait,
        "patterns" => FilterType.Pattern,
        _ => FilterType.Null,
    };

    public static List<RuleData> GetRules(ChallengeData challenge) => [.. (GlobalData.GameData?.Restrictions.Get(challenge.Rules) ?? []).OfType<RuleData>()];

    public static bool IsRequired(long categoryMask) => (categoryMask & GlobalData.GameData?.RequiredCategoryMask ?? 0) != 0;

    // ---- one item ----

    public static bool Evaluate(RuleData.Requirement requirement, ItemData? item) => FilterUtils.Evaluate(requirement.Type, requirement.Id, item);
    public static bool Evaluate(RuleData rule, ItemData? item) => item is not null && rule.Requirements.TrueForAll(requirement => Evaluate(requirement, item));
    public static bool Evaluate(List<RuleData> rules, ItemData? item) => item is not null && rules.TrueForAll(rule => Evaluate(rule, item));

    // ---- a whole garden ----

    /// The count is that of the items that meet the rule, with or without those that are only tried on.
    public static bool Evaluate(RuleData rule, EntryData entry, out int count, bool checkPreviews)
    {
        var counted = entry.Items.Where((item, slot) => item != 0 && (checkPreviews || !entry.Previews.Contains(slot)));
        count = counted.Count(item => Evaluate(rule, GlobalData.GameData?.Items[item]));
        return count >= rule.Count;
    }

    /// How many things are there of several that a rule wants; empty once there are enough.
    public static string DescribeProgress(RuleData rule, EntryData entry) =>
        Evaluate(rule, entry, out int count, checkPreviews: true) || rule.Count < 2 ? "" : string.Format(Loc.Get("Design_SomeOf"), count, rule.Count);

    /// The count is that of the rules that are met. One that asks for nothing still wants an item that would do.
    public static bool Evaluate(List<RuleData> rules, EntryData entry, out int count, bool checkPreviews)
    {
        count = rules.Count(rule => Evaluate(rule, entry, out int items, checkPreviews) && items > 0);
        return count == rules.Count;
    }

    /// What is left to do for them, also with things that are only tried on; null once they are met.
    public static string? DescribeOpen(List<RuleData> rules, EntryData entry)
    {
        if (Evaluate(rules, entry, out int met, checkPreviews: true)) return null;
        return rules.Count - met == 1 ? StringConstants.CompleteOneRequirement : StringConstants.CompleteAllRequirements;
    }

    public static bool AreChallengeRequirementsMet(DesignData design, List<RuleData> rules) => Evaluate(rules, design.EntryData, out _, checkPreviews: true);

    // ---- for developers ----

    public static string ToMaskString(long mask) => $"{mask:b64}";
    public static void PrintCompare(long a, long b) => Log.LogChannel($"\n{ToMaskString(a)}\n{ToMaskString(b)}\n{a & b}");
}
