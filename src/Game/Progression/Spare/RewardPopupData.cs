using Tollmere.Transactions;

namespace Hollyrest;

/// Rewards to be taken one after the other, and what the player reads meanwhile.
public sealed record RewardPopupData(string TitleText, string SubtitleText, string ButtonText, List<LineItem> Rewards);
