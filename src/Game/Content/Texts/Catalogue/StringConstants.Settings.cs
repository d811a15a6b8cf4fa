namespace Hollyrest;

public static partial class StringConstants
{
    public static class Settings
    {
        public static string TurnOnNotifications => Loc.Get("TurnOnNotifications");
        public static string SettingsTitle => Loc.Get("Settings");
        public static string Audio => Loc.Get("Audio");
        public static string Sound => Loc.Get("Sound");
        public static string Music => Loc.Get("Music");
        public static string Support => Loc.Get("Support");
        public static string NeedHelp => Loc.Get("NeedHelp");
        public static string FAQ => Loc.Get("FAQ");
        public static string Cache => Loc.Get("Cache");
        public static string CalculatingSize => Loc.Get("CalculatingSize");
        public static string Clear => Loc.Get("Clear");
        public static string ClearingCacheData => Loc.Get("ClearingCacheData");
        public static string CacheSize => Loc.Get("CacheSize");
        public static string ZeroSize => Loc.Get("ZeroSize");
        public static string CantClearCache => Loc.Get("CantClearCache");
        public static string DesignerIDLabel => Loc.Get("DesignerIDLabel");
        public static string Version => Loc.Get("Version");
    }
}
