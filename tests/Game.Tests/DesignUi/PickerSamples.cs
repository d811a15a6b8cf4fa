using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;

sealed class PickerSamples : Samples
{
    static readonly List<FilterType> groups = [FilterType.Requirement, FilterType.Color, FilterType.Type, FilterType.Trait, FilterType.Pattern, FilterType.Style, FilterType.Material];

    public PickerSamples()
    {
        Add("EmptyListNote", () => (StringConstants.Items.NoItemsMatchThisCategory, StringConstants.Items.ShopBelow));
        Add("ShopHeader", () => StringConstants.Items.ShopItems);
        Add("SearchBar", groups);
        Add("FilterPanel", groups);
        Add("FilterGroupButton", FilterType.Color);
        Add("FilterButton", Chip("Red"), ("long", Chip("Three plants that smell good on a warm evening in July")));
        Add("SearchBarFilterButton", new FilterData { Name = "Red" }, ("long", new FilterData { Name = "Smells good in the evening" }));
        Add("ItemRewardBadge", new LineItem(Table.Item, 1, 5));
    }

    static FilterButton.LayoutData Chip(string name) => new(name, static () => { }, static () => true);
}
