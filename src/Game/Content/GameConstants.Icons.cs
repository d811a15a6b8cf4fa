namespace Hollyrest;

public static partial class GameConstants
{
    /// Icons inside texts: characters of the icon font, and sprite tags. Translations refer to them as {Icons.coin}.
    public static class Icons
    {
        public const string sale = "\uE002";
        public const string nbsp = "\u00A0";
        public const string coin = "<sprite=1>";
        public const string diamond = "<sprite=0>";
        public const string exp = "<sprite=2>";
        public const string star = "\uE003";
        public const string designs = "<sprite=5>";
        public const string otp = "<sprite=14>";
        public const string message = "\uE005";
        public const string padlock = "\uE00D";
        public const string time = "\uE006";
        public const string gift = "\uE00C";
        public const string location = "\uE00B";
        public const string temperateClimate = "\uE008";
        public const string aridClimate = "\uE009";
        public const string tropicalClimate = "\uE00A";
        public const string facebook = "\uE00E";
        public const string apple = "\uE00F";
        public const string google = "<sprite=8>";
        public const string starColor = "<sprite=3>";
        public const string whiteStar = "\uE003";
        public const string checkBubble = "\uE013";
        public const string leave = "\uE014";
        public const string checkmark = "\uE015";
        public const string checkmarkThick = "\uE016";
        public const string person = "\uE018";
        public const string water = "<sprite=4>";
        public const string wateringcan = "<sprite=7>";
        public const string collectionBoxGlobal = "<sprite=9>";
        public const string clock = $"<voffset=-0.05em>{time}</voffset>";
        public const string setting = "\uE007";
    }
}
