using System.Globalization;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

/// Sorts achievements for display, and finds those that depend on an unfinished one.
public static class AchievementDataUtils
{
    const string Standard = "Standard";

    /// Groups whose priorities come from the remote config. An achievement that fits several belongs to the one with the highest priority.
    static readonly (string Name, Func<AchievementItemData, bool> Holds)[] buckets =
    [
        ("Claimable", static one => one is { IsClaimable: true, IsFinished: false }),
        ("Timed", static one => one is { IsTimed: true, IsFinished: false }),
        ("FriendInvite", static one => one is { IsInviteType: true, IsFinished: false }),
        (Standard, static one => one is { IsClaimable: false, IsFinished: false }),
        ("Completed", static one => one is { IsClaimable: false, IsFinished: true }),
    ];

    public static List<AchievementItemData> GetAchievementsSorted(IEnumerable<AchievementItemData> list)
    {
        var priorities = LocalStorage.ParseJsonDictionary(Configs.Achievements.AchievementOrderJson);
        var order = buckets.OrderByDescending(bucket => priorities.GetInt(bucket.Name)).ToList();
        var groups = list.ToLookup(one => order.FindIndex(bucket => bucket.Holds(one)));
        return [.. order.SelectMany((bucket, i) => Arrange(groups[i].OrderByDescending(static one => one.CmsData.SortingOrder), IsStandard(bucket.Name)))];

        bool IsStandard(string bucket) => priorities.GetInt(bucket) == priorities.GetInt(Standard);
    }

    /// Sorts a group by progress if byProgress is set. One-time achievements come first, except those whose reward is a title.
    static IEnumerable<AchievementItemData> Arrange(IOrderedEnumerable<AchievementItemData> group, bool byProgress) => !byProgress ? group : group
        .OrderByDescending(static one => one.CmsData.IsOneAndDone && !one.Rewards.Take(1).Any(LineItemUtils.IsTitle))
        .ThenByDescending(static one => one.IsPenultimateStep)
        .ThenByDescending(static one => one.Progress);

    public static float GetSortValue(AchievementItemData one) =>
        one.Progress + (one.IsRepeating ? 6 : 0) + (one.CmsData.IsOneAndDone ? 1 : 0) + (one.IsCompleted ? 1000 : 0)
        + one.CmsData.Type switch { AchievementTypes.NotificationOptIn => 4, AchievementTypes.ExternalSignIn => 5, _ => 0 };

    /// Whether an earlier achievement of the same collection isn't finished yet.
    public static bool RequiresPrevious(AchievementItemData one, IReadOnlyDictionary<string, Verrow.Common.Achievements.AchievementProgressDto> progress)
    {
        return CollectionUtils.GetCollections(one.CmsData)?.Exists(row => row.Enabled && Before(row.Items).Any(IsOpen)) == true;

        IEnumerable<int> Before(List<int> row) => row.TakeWhile(id => id != one.CmsData.Id);
        bool IsOpen(int id) => progress.GetValueOrDefault(id.ToString(CultureInfo.InvariantCulture)) is not { IsFinished: true };
    }
}
