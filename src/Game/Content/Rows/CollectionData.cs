using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Items, or achievements, that belong together.
public sealed class CollectionData : CMSData
{
    public List<int> Items { get; private set; } = [];
    public HashSet<int> ItemsHash { get; private set; } = [];
    public int Count => Items.Count;

    protected override bool IsVital => true;

    protected override void Read(SqliteDataReader row) => ItemsHash = [.. Items = JSONUtils.ToSmallIntList(row.GetText("items"))];

    public Sql ToFilterQuery() => $"id IN ({Items})";
}
