namespace Hollyrest;

public static partial class StringConstants
{
    public static class Series
    {
        public static string SeriesType => Loc.Get("Series");
        public static string SeriesAvailable => Loc.Get("SeriesAvailable");
        public static string SeriesProgressionText => Loc.Get("SeriesProgressionText");
        public static string SeriesOutOfReach => Loc.Get("SeriesOutOfReach");
        public static string SeriesWon => Loc.Get("SeriesWon");
        public static string SeriesPrizesTitle => Loc.Get("SeriesPrizesTitle");
        public static string SeriesGoalReached => Loc.Get("SeriesGoalReached");
        public static string SeriesCompleted => Loc.Get("SeriesCompleted");
        public static string SeriesGoalPassed => Loc.Get("SeriesGoalPassed");
        public static string SeriesGoalPassedPlural => Loc.Get("SeriesGoalPassedPlural");
        public static string SeriesProgressMade => Loc.Get("SeriesProgressMade");
        public static string SeriesProgressMadePlural => Loc.Get("SeriesProgressMadePlural");
        public static string SeriesWonPrizes => Loc.Get("SeriesWonPrizes");
        public static string SeriesDesignDisplayName => Loc.Get("SeriesDesignDisplayName");
    }
}
