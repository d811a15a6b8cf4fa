using Tollmere.Transactions;

namespace Hollyrest;

/// What the player has earned for doing something once. Where an achievement gives it, claiming claims that.
public sealed record IncentiveRewardsPopupData(string TitleText, string MessageText, string EarnedText, string PillText,
    string Incentive, List<LineItem> Rewards, AchievementItemData? AchievementItem);
