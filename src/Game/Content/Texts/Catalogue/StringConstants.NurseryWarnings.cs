namespace Hollyrest;

public static partial class StringConstants
{
    public static class NurseryWarnings
    {
        public static (string Key, string Hint) NewArrivalsWarning => ("NurseryWarnings_1", Items.RemoveFilters);
        public static (string Key, string Hint) NothingNew => ("Nursery_NothingNew", Loc.Get("Nursery_NothingNewHint"));
        public static (string Key, string Hint) AllItemsWarning => ("NurseryWarnings_2", "");
        public static (string Key, string Hint) OwnedWarning => ("NurseryWarnings_3", "");
        public static (string Key, string Hint) ShopWarning => ("NurseryWarnings_4", "");
        public static (string Key, string Hint) AllOwned => ("Nursery_AllOwned", "");
    }
}
