namespace Hollyrest;

public static partial class StringConstants
{
    public static class NUF
    {
        public static string WelcomeTitle => Loc.Get("NUF_WelcomeTitle");
        public static string UpNext => WithIcons("UpNext");
        public static string YouCompletedTheSeries => Loc.Get("NUF_YouCompletedTheSeries");
        public static string IslandParadise => Loc.Get("IslandParadise");
        public static string YouEarnedSeriesPrizes => Loc.Get("You_Earned_Series_Prizes");
        public static string HeadToInbox => Loc.Get("NUF_HeadToInbox");
        public static string HeadToProfile => Loc.Get("NUF_HeadToProfile");
        public static string GoToInbox => Loc.Get("NUF_GoToInbox");
        public static string CommoditiesPopupTitle => WithEntities("CommoditiesPopupTitle");
        public static string ClaimForFree => Loc.Get("ClaimForFree");
        public static string IgnoredRequirementsTooltip_Single => Loc.Get("NUFIgnoredRequirementsTooltip_Single");
        public static string IgnoredRequirementsTooltip_Multiple => Loc.Get("NUFIgnoredRequirementsTooltip_Multiple");
    }
}
