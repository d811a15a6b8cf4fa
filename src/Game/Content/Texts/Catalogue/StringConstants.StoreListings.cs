namespace Hollyrest;

public static partial class StringConstants
{
    public static class StoreListings
    {
        public static string New => Loc.Get("StoreListings_New");
        public static string Sale => Loc.Get("StoreListings_Sale");
        public static string Popular => Loc.Get("StoreListings_Popular");
        public static string BestValue => Loc.Get("StoreListings_BestValue");
        public static string Limited => Loc.Get("StoreListings_Limited");
        public static string Free => Loc.Get("StoreListings_Free");
        public static string FirstPurchase => Loc.Get("StoreListings_FirstPurchase");
    }
}
