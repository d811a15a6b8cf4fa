namespace Hollyrest;

public static partial class StringConstants
{
    public static class Achievements
    {
        public static string CollectionBox => Loc.Get("CollectionBox");
        public static string AchievementsTitle => Loc.Get("Achievements");
        public static string AchievementsProgress => Loc.Get("AchievementsProgress");
        public static string AchievementCompleted => Loc.Get("AchievementCompleted");
        public static string LoadMoreAchievements => Loc.Get("LoadMoreAchievements");
        public static string SeeMoreInAchievements => Loc.Get("SeeMoreInAchievements");
        public static string ClaimPrizeInAchievements => Loc.Get("ClaimPrizeInAchievements");
        public static string TimedEventAchievement => Loc.Get("TimedEventAchievement");
        public static string NewTitle => Loc.Get("NewTitle");
    }
}
