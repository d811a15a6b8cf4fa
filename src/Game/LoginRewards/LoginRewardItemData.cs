using Tollmere.Transactions;

namespace Hollyrest;

/// A day's reward. Days count from 1.
public sealed record LoginRewardItemData(int Day, List<LineItem> Rewards, bool IsComplete)
{
    /// Its place among the days.
    public int Index { get; init; }

    public bool IsLast { get; init; }
    public bool IsTomorrow { get; init; }

    /// Whoever has missed a day no longer gets the last.
    public bool IsReachable { get; init; } = true;
}
