namespace Hollyrest;

public static partial class StringConstants
{
    public static class Items
    {
        public static string Mystery => Loc.Get("Item_Mystery");
        public static string MysteryPlant => Loc.Get("Item_MysteryPlant");
        public static string ItemFamily => Loc.Get("ItemFamily");
        public static string TooLarge => Loc.Get("ItemTooLarge");
        public static string OutOfClimate => Loc.Get("ItemOutOfClimate");
        public static string LevelLockedWarning => Loc.Get("ItemLevelLockedWarning");
        public static string TooLargeWarning => Loc.Get("ItemTooLargeWarning");
        public static string OutOfClimateWarning => Loc.Get("ItemOutOfClimateWarning");
        public static string TooManyPreviewsWarning => Loc.Get("TooManyPreviewsWarning");
        public static string ExpiredItemNotAvailableForPurchase => Loc.Get("ExpiredItemNotAvailableForPurchase");
        public static string GrowFirst => Loc.Get("Item_GrowFirst");
        public static string NoItemsMatchThisCategory => Loc.Get("NoItemsMatchThisCategory");
        public static string AllOwned => Loc.Get("Item_AllOwned");
        public static string NoItemsMatchYourSearch => Loc.Get("NoItemsMatchYourSearch");
        public static string NoOwnedItemsMatchYourSearch => Loc.Get("NoOwnedItemsMatchYourSearch");
        public static string RemoveFilters => Loc.Get("RemoveFilters");
        public static string ShopItems => Loc.Get("ShopItems");
        public static string ShopBelow => Loc.Get("ShopBelow");
        public static string ShopBelowOrRemoveFilters => Loc.Get("ShopBelowOrRemoveFilters");
    }
}
