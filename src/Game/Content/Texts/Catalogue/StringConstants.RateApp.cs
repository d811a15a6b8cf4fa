namespace Hollyrest;

public static partial class StringConstants
{
    public static class RateApp
    {
        public static string Title => Loc.Get("RateAppTitle");
        public static string Body => Loc.Get("RateAppBody");
        public static string Submit => Loc.Get("RateAppSubmit");
        public static string RateUsTitle => Loc.Get("RateAppRateUsTitle");
        public static string RateUsBodyHigh => Loc.Get("RateAppRateUsBodyHigh");
        public static string RateUs => Loc.Get("RateAppRateUs");
        public static string Later => Loc.Get("RateAppLater");
        public static string RateUsBodyLow => Loc.Get("RateAppRateUsBodyLow");
        public static string NotNow => Loc.Get("RateAppNotNow");
        public static string Yes => StringConstants.Yes;
    }
}
