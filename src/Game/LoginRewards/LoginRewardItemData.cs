using Tollmere.Transactions;

namespace Hollyrest;

/// A day's reward. Days count from 1.
public sealed record LoginRewardItemData(int Day, List<LineItem> Rewards, bool IsComplete)
{
    /// Its place among the days.
    public int Index { get; init; }

    /// When it can be had, if none is left out before it.
    public DateTime Time { get; init; }

    /// The one after today's, which was taken.
    public bool IsNext { get; init; }

    /// Whoever has missed a day no longer gets the last.
    public bool IsReachable { get; init; } = true;
}
