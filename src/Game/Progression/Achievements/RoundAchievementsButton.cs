namespace Hollyrest;

/// The same where there is little room.
public sealed class RoundAchievementsButton : AchievementsButton;
