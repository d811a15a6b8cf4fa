namespace Kinloft.Common;

/// A reward threshold, counted from the start of the track.
public interface ICumulativeMilestone
{
    int GetMilestoneValue();
}

/// A reward threshold, counted from the previous milestone.
public interface IDiscreteMilestone
{
    int GetMilestoneValue();
}

/// Milestones counted from the start; they may come in any order.
public static class CumulativeMilestonesExtensions
{
    public static List<T> GetOrderedCumulativeMilestones<T>(this IEnumerable<T>? milestones) where T : ICumulativeMilestone =>
        [.. (milestones ?? []).OrderBy(milestone => milestone.GetMilestoneValue())];

    public static T? GetFirstCumulativeMilestone<T>(this IEnumerable<T>? milestones) where T : ICumulativeMilestone =>
        milestones.GetOrderedCumulativeMilestones().FirstOrDefault();

    public static T? GetLastCumulativeMilestone<T>(this IEnumerable<T>? milestones) where T : ICumulativeMilestone =>
        milestones.GetOrderedCumulativeMilestones().LastOrDefault();

    public static int GetMaxValueFromCumulativeMilestones<T>(this IEnumerable<T>? milestones) where T : ICumulativeMilestone =>
        milestones.GetLastCumulativeMilestone()?.GetMilestoneValue() ?? 0;

    public static List<T> GetAllReachedCumulativeMilestones<T>(this IEnumerable<T>? milestones, int reachedValue) where T : ICumulativeMilestone =>
        [.. milestones.GetOrderedCumulativeMilestones().TakeWhile(milestone => milestone.GetMilestoneValue() <= reachedValue)];

    public static T? GetLastReachedCumulativeMilestone<T>(this IEnumerable<T>? milestones, int reachedValue) where T : ICumulativeMilestone =>
        milestones.GetAllReachedCumulativeMilestones(reachedValue).LastOrDefault();

    public static T? GetNextCumulativeMilestone<T>(this IEnumerable<T>? milestones, int reachedValue) where T : ICumulativeMilestone =>
        milestones.GetOrderedCumulativeMilestones().FirstOrDefault(milestone => milestone.GetMilestoneValue() > reachedValue);

    /// Returns the milestones between the old and the new value, or all that the new value reaches if there is no old one.
    public static List<T> GetNewReachedCumulativeMilestones<T>(this IEnumerable<T>? milestones, int? oldValue, int newValue) where T : ICumulativeMilestone =>
        [.. milestones.GetAllReachedCumulativeMilestones(newValue).Where(milestone => oldValue is null || milestone.GetMilestoneValue() > oldValue)];
}

/// Milestones counted from one to the next, in their order.
public static class DiscreteMilestonesExtensions
{
    public static T? GetFirstDiscreteMilestone<T>(this IEnumerable<T>? milestones) where T : IDiscreteMilestone =>
        (milestones ?? []).FirstOrDefault();

    public static T? GetLastDiscreteMilestone<T>(this IEnumerable<T>? milestones) where T : IDiscreteMilestone =>
        (milestones ?? []).LastOrDefault();

    public static int GetMaxValueFromDiscreteMilestones<T>(this IEnumerable<T>? milestones) where T : IDiscreteMilestone =>
        (milestones ?? []).Sum(milestone => milestone.GetMilestoneValue());

    public static List<T> GetAllReachedDiscreteMilestones<T>(this IEnumerable<T>? milestones, int reachedValue) where T : IDiscreteMilestone =>
        [.. milestones.WithThresholds().TakeWhile(row => row.Threshold <= reachedValue).Select(row => row.Milestone)];

    public static T? GetLastReachedDiscreteMilestone<T>(this IEnumerable<T>? milestones, int reachedValue) where T : IDiscreteMilestone =>
        milestones.GetAllReachedDiscreteMilestones(reachedValue).LastOrDefault();

    public static T? GetNextDiscreteMilestone<T>(this IEnumerable<T>? milestones, int reachedValue) where T : IDiscreteMilestone =>
        milestones.WithThresholds().FirstOrDefault(row => row.Threshold > reachedValue).Milestone;

    public static List<T> GetNewReachedDiscreteMilestones<T>(this IEnumerable<T>? milestones, int oldValue, int newValue) where T : IDiscreteMilestone =>
        [.. milestones.WithThresholds().TakeWhile(row => row.Threshold <= newValue).Where(row => row.Threshold > oldValue).Select(row => row.Milestone)];

    /// Returns each milestone with its threshold counted from the start.
    internal static IEnumerable<(T Milestone, int Threshold)> WithThresholds<T>(this IEnumerable<T>? milestones) where T : IDiscreteMilestone
    {
        var threshold = 0;
        foreach (var milestone in milestones ?? []) yield return (milestone, threshold += milestone.GetMilestoneValue());
    }
}

/// Converts between both kinds of milestones. Returns null if there are none.
public static class MilestoneConverterExtensions
{
    public static List<TResult>? ToCumulativeMilestones<T, TResult>(this IEnumerable<T>? milestones, Func<T, int, TResult> converter)
        where T : IDiscreteMilestone =>
        milestones.IsNullOrEmpty() ? null : [.. milestones.WithThresholds().Select(row => converter(row.Milestone, row.Threshold))];

    public static List<TResult>? ToDiscreteMilestones<T, TResult>(this IEnumerable<T>? milestones, Func<T, int, TResult> converter)
        where T : ICumulativeMilestone
    {
        if (milestones.IsNullOrEmpty()) return null;

        var previous = 0;
        return [.. milestones.GetOrderedCumulativeMilestones().Select(milestone =>
        {
            var step = milestone.GetMilestoneValue() - previous;
            previous += step;
            return converter(milestone, step);
        })];
    }
}
