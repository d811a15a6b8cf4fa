namespace Hollyrest;

public static partial class StringConstants
{
    public static class ItemTags
    {
        public static string New => Loc.Get("ItemTags_New");
        public static string Limited => Loc.Get("ItemTags_Limited");
        public static string Sale => Loc.Get("ItemTags_Sale");
        public static string Popular => Loc.Get("ItemTags_Popular");
        public static string BestValue => Loc.Get("ItemTags_BestValue");
        public static string Free => Loc.Get("ItemTags_Free");
        public static string Grown => Loc.Get("ItemTags_Grown");
        public static string RezozoReve => Loc.Get("ItemTags_RezozoReve");
        public static string BundleItem => Loc.Get("ItemTags_BundleItem");
        public static string Exclusive => Loc.Get("ItemTags_Exclusive");
        public static string InSet => Loc.Get("ItemTags_InSet");
        public static string WelcomePassItem => Loc.Get("WelcomePassItem");
        public static string WelcomePass => Loc.Get("WELCOME_PASS");
    }
}
