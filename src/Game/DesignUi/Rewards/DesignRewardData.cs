using Tollmere.Transactions;

namespace Hollyrest;

/// One thing that a garden has earned. Of what is maxed out, the player gets nothing.
public sealed record DesignRewardData(LineItem Reward, DesignRewardType Type, string RewardString, string RewardName, bool IsMaxedOut = false);
