namespace Hollyrest;

public static partial class StringConstants
{
    public static class Localization
    {
        public static string DateFormat => Loc.Get("DateFormat");
        public static string Language => Loc.Get("Language");
        public static string English => Loc.Get("en");
        public static string Spanish => Loc.Get("es");
        public static string French => Loc.Get("fr");
        public static string German => Loc.Get("de");
        public static string LanguageConfirmPopupTitle => Loc.Get("Localization_LanguageConfirmPopupTitle");
        public static string LanguageConfirmPopupDescription => Loc.Get("Localization_LanguageConfirmPopupDescription");
    }
}
