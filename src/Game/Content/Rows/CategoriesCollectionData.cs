using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Categories that are shown together, with the filters that make sense there.
public sealed class CategoriesCollectionData : CMSData
{
    public List<int> Categories { get; private set; } = [];
    public List<string> Filters { get; private set; } = [];

    protected override bool IsVital => true;

    protected override void Read(SqliteDataReader row) =>
        (Categories, Filters) = (JSONUtils.ToSmallIntList(row.GetText("categories")), JSONUtils.ToSmallObjectList<string>(row.GetText("filters")));

    public List<FilterType> GetFilterTypes()
    {
        var types = new List<FilterType>();
        foreach (string filter in Filters)
            if (Enum.TryParse(filter, ignoreCase: true, out FilterType type)) types.Add(type);
            else Output.Error("Unable to parse filter type " + filter);
        return types;
    }
}
