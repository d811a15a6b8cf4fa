namespace Hollyrest;

public static partial class StringConstants
{
    public static class Warnings
    {
        public static (string Title, string Hint) StoreSelectionWarnings => (Items.NoItemsMatchYourSearch, Items.RemoveFilters);
        public static (string Title, string Hint) OwnedSelectionWarnings => (Items.NoItemsMatchThisCategory, Items.ShopBelow);
        public static (string Title, string Hint) OwnedSelectionFilterWarnings => (Items.NoOwnedItemsMatchYourSearch, Items.ShopBelowOrRemoveFilters);
        public static (string Title, string Hint) FriendsFreeUseWarning => (Friends.YourFriendsDontHaveThisItem, Friends.SelectAnotherCategory);
    }
}
