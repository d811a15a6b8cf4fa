using Tollmere.Transactions;

namespace Hollyrest;

/// A one-time reward with the texts of its popup. If an achievement grants the reward, the popup claims that achievement.
public sealed record IncentiveRewardsPopupData(string TitleText, string MessageText, string EarnedText, string PillText,
    string Incentive, List<LineItem> Rewards, AchievementItemData? AchievementItem);
