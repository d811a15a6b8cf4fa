namespace Hollyrest;

/// Evaluates the rules of a challenge for single items and for whole gardens.
public static partial class RuleUtils
{
    /// Maps the name that the content's rules use for a filter to its type.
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

    /// Whether enough items meet the rule. `count` is their number, including previews if checkPreviews is true.
    public static bool Evaluate(RuleData rule, EntryData entry, out int count, bool checkPreviews)
    {
        var counted = entry.Items.Where((item, slot) => item != 0 && (checkPreviews || !entry.Previews.Contains(slot)));
        count = counted.Count(item => Evaluate(rule, GlobalData.GameData?.Items[item]));
        return count >= rule.Count;
    }

    /// Text about the number of placed items, for a rule that asks for several; empty once there are enough.
    public static string DescribeProgress(RuleData rule, EntryData entry) =>
        Evaluate(rule, entry, out int count, checkPreviews: true) || rule.Count < 2 ? "" : string.Format(Loc.Get("Design_SomeOf"), count, rule.Count);

    /// Whether all rules are met. `count` is the number of those that are; each needs at least one matching item, even if it asks for none.
    public static bool Evaluate(List<RuleData> rules, EntryData entry, out int count, bool checkPreviews)
    {
        count = rules.Count(rule => Evaluate(rule, entry, out int items, checkPreviews) && items > 0);
        return count == rules.Count;
    }

    /// Text that asks to meet the open rules, for which previews count, too; null once all are met.
    public static string? DescribeOpenRules(List<RuleData> rules, EntryData entry)
    {
        if (Evaluate(rules, entry, out int met, checkPreviews: true)) return null;
        return rules.Count - met == 1 ? StringConstants.CompleteOneRequirement : StringConstants.CompleteAllRequirements;
    }

    public static bool AreChallengeRequirementsMet(DesignData design, List<RuleData> rules) => Evaluate(rules, design.EntryData, out _, checkPreviews: true);

    // ---- for developers ----

    public static string ToMaskString(long mask) => $"{mask:b64}";
    public static void PrintCompare(long a, long b) => Log.LogChannel($"\n{ToMaskString(a)}\n{ToMaskString(b)}\n{a & b}");
}
