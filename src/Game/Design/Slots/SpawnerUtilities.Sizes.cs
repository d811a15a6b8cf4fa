using System.Numerics;

namespace Hollyrest;

/// Size limits of slots, in metres. A limit of 0 or less means none.
public static partial class SpawnerUtilities
{
    static readonly Vector3 unlimited = new(-1);

    public static Vector3 GetSpawnerSizeLimits(Spawner? spawner) =>
        spawner is null ? Vector3.Zero : spawner.IsStacked ? GetStackableLimits(spawner.AlignToOtherSpawner) : GetBoundsLimits(spawner);

    /// Width and depth of the surface that the item below offers; the height is unlimited.
    static Vector3 GetStackableLimits(Spawner? below) =>
        below?.StackDim is { } place ? place.LocalScale with { Y = -1 }
            : below is not null && GetItemDataFromSpawner(below) is { } item ? item.Size with { Y = -1 }
            : unlimited;

    static Vector3 GetBoundsLimits(Spawner spawner) =>
        new(spawner.SizeLimitX ? spawner.Size.X : -1, spawner.SizeLimitY ? spawner.Size.Y : -1, spawner.SizeLimitZ ? spawner.Size.Z : -1);

    public static bool IsItemInLimit(ItemData? item, Vector3 limits) =>
        item is not null && IsWithinLimit(item.Size.X, limits.X) && IsWithinLimit(item.Size.Y, limits.Y) && IsWithinLimit(item.Size.Z, limits.Z);
    static bool IsWithinLimit(float size, float limit) => limit <= 0 || size <= limit;

    public static bool CheckSpawnerSizeLimit(Spawner spawner, ItemData? item) => IsItemInLimit(item, GetSpawnerSizeLimits(spawner));

    /// Tests many items against the same limits. Inverted, it finds those that are too large.
    public static Predicate<ItemData> GetSizePredicate(Spawner spawner, bool invert = false)
    {
        var limits = GetSpawnerSizeLimits(spawner);
        return item => IsItemInLimit(item, limits) != invert;
    }

    /// Whether both slots take the same sizes, so that they can share a list of items.
    public static bool CompareSizes(Spawner? a, Spawner? b) =>
        a == b || a is not null && b is not null && a.UseSizeLimit == b.UseSizeLimit && (!a.UseSizeLimit || Vector3.DistanceSquared(a.Size, b.Size) < 1e-10f);

    /// The item that the open design has there.
    public static ItemData? GetItemDataFromSpawner(Spawner spawner) =>
        GlobalData.DesignData is { } design ? GlobalData.GameData?.Items[design.EntryData.Items.Get(spawner.SpawnerIndex)] : null;

    /// Items that are smaller along any limited axis; empty without a limit.
    public static Sql GetSizeSortQuery(Spawner? spawner) => Sql.Join(" OR ",
    [
        spawner?.SizeLimitX == true ? $"dimensionX < {spawner.Size.X}" : Sql.Empty,
        spawner?.SizeLimitY == true ? $"dimensionY < {spawner.Size.Y}" : Sql.Empty,
        spawner?.SizeLimitZ == true ? $"dimensionZ < {spawner.Size.Z}" : Sql.Empty,
    ]);

    // ---- rules that a slot can serve ----

    /// Index of the challenge's last rule that an item in this slot can meet; -1 if there is none.
    public static int RequirementCategoryRuleIndex(Spawner spawner) =>
        GlobalData.DesignData is { } design
            ? RuleUtils.GetRules(design.ChallengeData).FindLastIndex(rule => RuleUtils.DoesSpawnerMatchRule(rule, design, spawner))
            : -1;

    /// Whether an item in this slot can meet a rule that is still open.
    public static Task<bool> ContainsRequirementCategory(Spawner spawner)
    {
        if (GlobalData.DesignData is not { } design) return Task.FromResult(false);
        var open = RuleUtils.GetRules(design.ChallengeData).FindAll(rule => !RuleUtils.Evaluate(rule, design.EntryData, out _, checkPreviews: false));
        return RuleUtils.DoesSpawnerMatchAny(open, design, spawner);
    }
}
