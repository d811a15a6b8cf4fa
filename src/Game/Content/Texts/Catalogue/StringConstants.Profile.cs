namespace Hollyrest;

public static partial class StringConstants
{
    public static class Profile
    {
        public static string Username => Loc.Get("Username");
        public static string UsernameLength => Loc.Get("UsernameLength");
        public static string AlphaNumLimit => Loc.Get("AlphaNumLimit");
        public static string Save => Loc.Get("Save");
        public static string NoDesigns => Loc.Get("Profile_NoDesigns");
        public static string NoDesignsOfOthers => Loc.Get("Profile_NoDesignsOfOthers");
        public static string Pin => Loc.Get("Pin");
        public static string Pinned => Loc.Get("Pinned");
        public static string YourDesignHighlightsTitle => Loc.Get("YourDesignHighlightsTitle");
        public static string DesignHighlightsTitle => Loc.Get("DesignHighlightsTitle");
        public static string AwaitingResults => Loc.Get("AwaitingResults");
        public static string ResultsIn => Loc.Get("ResultsIn");
        public static string ResultsSoon => Loc.Get("ResultsSoon");
        public static string ResultsReady => Loc.Get("ResultsReady");
        public static string DeletePopupTitle => Loc.Get("DeletePopupTitle");
        public static string DeletePopupDetails => Loc.Get("DeletePopupDetails");

        /// Comments on a garden's result, indexed by the number of prizes that it has won.
        public static string[] ResultComments =>
            [$"{GameConstants.Icons.starColor} {Loc.Get("ResultComments_4Stars")}", Loc.Get("ResultComments_YouWon"), Loc.Get("ResultComments_YouWonBoth")];
    }
}
