using Tollmere.Transactions;

namespace Hollyrest;

/// A day's reward. Days count from 1.
public sealed record LoginRewardItemData(int Day, List<LineItem> Rewards, bool IsComplete)
{
    /// Index of the day, from 0.
    public int Index { get; init; }

    public bool IsLast { get; init; }
    public bool IsTomorrow { get; init; }

    /// False for a day that the player can't reach any more in this cycle, after missing another.
    public bool IsReachable { get; init; } = true;
}
