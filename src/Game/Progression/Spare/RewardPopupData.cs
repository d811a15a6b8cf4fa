using Tollmere.Transactions;

namespace Hollyrest;

/// Rewards that are claimed one after another, and the texts of their popup.
public sealed record RewardPopupData(string TitleText, string SubtitleText, string ButtonText, List<LineItem> Rewards);
