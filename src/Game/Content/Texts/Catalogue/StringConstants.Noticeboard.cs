namespace Hollyrest;

public static partial class StringConstants
{
    public static class Noticeboard
    {
        public static string New => Loc.Get("Noticeboard_New");
        public static string Done => Loc.Get("Noticeboard_Done");
        public static string Granted => Loc.Get("Noticeboard_Granted");
        public static string Thanked => Loc.Get("Noticeboard_Thanked");
        public static string Paid => Loc.Get("Noticeboard_Paid");
    }
}
