namespace Hollyrest;

public static partial class StringConstants
{
    public static class Titles
    {
        public static string Choose => Loc.Get("Titles_Choose");
        public static string SelectTitlePopupTitle_Single => Loc.Get("SelectTitlePopupTitle_Single");
        public static string SelectTitlePopupTitle_Multiple => Loc.Get("Your_Titles");
        public static string SelectTitlePopupInstructions_Single => Loc.Get("SelectTitlePopupInstructions_Single");
        public static string SelectTitlePopupInstructions_Multiple => Loc.Get("SelectTitlePopupInstructions_Multiple");
    }
}
