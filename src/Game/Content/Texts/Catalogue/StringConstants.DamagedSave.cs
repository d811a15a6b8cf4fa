namespace Hollyrest;

public static partial class StringConstants
{
    public static class DamagedSave
    {
        public static string RestoredTitle => Loc.Get("Damage_RestoredTitle");
        public static string RestoredBody => Loc.Get("Damage_RestoredBody");
        public static string LostTitle => Loc.Get("Damage_LostTitle");
        public static string LostBody => Loc.Get("Damage_LostBody");
    }
}
