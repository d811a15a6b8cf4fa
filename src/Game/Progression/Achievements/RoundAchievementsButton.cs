namespace Hollyrest;

/// Compact variant of the achievements button.
public sealed class RoundAchievementsButton : AchievementsButton;
