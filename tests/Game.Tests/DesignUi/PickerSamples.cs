using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;

sealed class PickerSamples : Samples
{
    static readonly List<FilterType> groups =
        [FilterType.Requirement, FilterType.Color, FilterType.Type, FilterType.Trait, FilterType.Pattern, FilterType.Style, FilterType.Material];

    public PickerSamples()
    {
        Add("EmptyListNote", () => new EmptyListNote.Note(StringConstants.Items.NoItemsMatchThisCategory, StringConstants.Items.ShopBelow),
            ("filtered", new EmptyListNote.Note("Nothing matches your search", "", [new FilterData { Name = "Smells good in the evening" }])));
        Add("ShopHeader", () => StringConstants.Items.ShopItems);
        Add("SearchBar", groups);
        Add("FilterPanel", groups);
        Add("FilterGroupButton", FilterType.Color);
        Add("FilterButton", Chip("Red"), ("long", Chip("Three plants that smell good on a warm evening in July")));
        Add("SearchBarFilterButton", new FilterData { Name = "Red" }, ("long", new FilterData { Name = "Smells good in the evening" }));
        Add("ItemRewardBadge", new LineItem(Table.Item, 1, 5));
        Add("CurrencyInfoButton", new LineItem(Table.Currency, Currency.Coins, 1240));
        Add("SeedPackBoxInfoButton", new LineItem(Table.SeedPackBox, 1, 1));
        Add("ResultsLayoutPrizeButton", new LineItem(Table.Currency, Currency.Diamonds, 25));
        Add("IconElement", "rose");
        Add("SubmissionPopupBorrowedItemLayout", Lent("Rose", "Tansy"),
            ("long", Lent("Weathered bench from the harbour master’s garden", "Maximiliane von der Wiesenburg")));
    }

    static (ItemData, ProfileData?) Lent(string item, string friend) => (new() { Name = item }, new() { UserId = 7, Name = friend });

    static FilterButton.LayoutData Chip(string name) => new(name, static () => { }, static () => true);
}
